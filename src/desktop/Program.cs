// Exits with 0 after the window's run, 1 on NotPlayableException.
return PaperLanterns.Theatre.Open(args);
