namespace School;

/// <summary>The phases of a season. Their numbers are also the match types of their games.</summary>
enum Phase { SignUp, Free, Preliminary, Camp, Simulation, Promotion, Final, Award }
