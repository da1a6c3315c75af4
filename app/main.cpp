/*
 * Parses the options, runs the program and turns exceptions into exit codes: 2 for a
 * std::invalid_argument, 1 for other standard ones.
 */
#include "Program.h"

#include <iostream>

int main(int count, char** arguments)
{
    try {
        auto options = Options::parse({arguments + 1, arguments + count});
        if (options.help) {
            std::cout << Options::usage;
            return 0;
        }
        return runProgram(options);
    } catch (const std::invalid_argument& error) {
        std::cerr << error.what() << '\n';
        return 2;
    } catch (const std::exception& error) {
        std::cerr << "rollmarch: " << error.what() << '\n';
        return 1;
    }
}
