#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

// Stands between one device and the server, and harms what concerns the account: each command once in a
// while, or lets every answer take 8 s.
class Relay {
public:
    enum Fault { None, LosesRequests, LosesAnswers, BreaksTheLine, AnswersLate };

    Relay(int serverPort, Fault fault);
    ~Relay();
    Relay(const Relay&) = delete;
    Relay& operator=(const Relay&) = delete;

    int port() const;
    void pass(double time); // what has come in since
    void cut(); // nobody gets through before the next `pass`
    // How often each command was harmed.
    const std::map<int, int>& harmed() const { return m_harmed; }

private:
    struct Line;
    bool strikes(int command, double time);
    bool letsRequestPass(Line&, const std::string& text, double time);
    bool letsAnswerPass(const std::string& text);

    const Fault m_fault;
    const int m_serverPort, m_listener;
    std::vector<std::unique_ptr<Line>> m_lines;
    std::map<int, double> m_struckAt; // by command
    std::map<int, int> m_harmed;
    std::vector<std::string> m_lostAnswers; // the numbers of their requests
};
