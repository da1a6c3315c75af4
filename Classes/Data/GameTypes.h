#pragma once

// What is played, by whom, by which rules. The numbers are stored and sent, so that any may come.
enum EM_GAME_TYPE : int { Ludo = 1, SnakesAndLadders = 2 };
enum EM_GAME_MODE : int { AgainstComputer = 1, PassAndPlay = 2, OnlineMatch = 3, FriendsRoom = 4 };
enum EM_PLAY_MODE : int { Classic = 1, Quick = 2 };
enum EM_PLAY_TEAM : int { EveryoneAlone = 1, TwoTeams = 2 };
enum EM_GAMEOVER_TYPE : int { Won = 0, Lost = 1, Left = 2 };
enum DestroyStatus { LeaveGame = 3, RestartInPlace = 5 };
