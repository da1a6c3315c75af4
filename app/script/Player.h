#pragma once

// Does for the user what the running game waits for: touches the throw button or the first pawn to move.
void playTurn();
