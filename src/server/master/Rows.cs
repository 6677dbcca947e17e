namespace Server;

// Tables that more than one place reads. Add a column when you need it.

sealed record CurrencyRow(int ID, string Name, int PostProcess) : TimedRow;

sealed record CharacterRow(int ID, int IconID);

sealed record CostumeRow(int ID);

sealed record EquipmentRow(int ID, int PositionID, int SlotNum, int AttachedCardId, int EventID);

sealed record ResearchTicketRow(int ID, DataRarity TargetRarity, int AdditionalValue);

sealed record ResearchEquipmentRow(int ID, int AchievementID0, int AchievementID25, int AchievementID50, int AchievementID75, int AchievementID100);

sealed record ResearchAchievementRow(int ID, int GrantID, int Num);

/// <param name="RankPoint">What fills this rank.</param>
sealed record UserRankRow(int Rank, int RankPoint);

/// <param name="Exp">What fills this level.</param>
sealed record CharacterLevelRow(int Level, int Exp);

sealed record RankUnlockRow(int Level, int TypeID, int Value);

sealed record CharacterUnlockRow(int CharacterID, int Level, int TypeID, int Value);
