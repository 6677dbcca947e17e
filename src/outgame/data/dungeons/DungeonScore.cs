namespace Outgame.UI.Data;

/// <summary>The lines of the last run's score, as the result shows them.</summary>
sealed class DungeonScore : Data<DungeonScore.Item>
{
    /// <summary>Puts a finished run's lines in place of all others, numbered from 1.</summary>
    public void Replace(IEnumerable<Item> lines)
    {
        container.Clear();
        foreach (Item line in lines)
        {
            line.ID = container.Count + 1;
            container.Add((uint)container.Count, line);
        }
    }

    public sealed class Item : IMasterData
    {
        public enum Type { BasePoint, TechincalPoint, BonusBasePoint = 100, PlaceHolder }

        public int ID { get; set; }
        public string Name { get; set; } = "";
        public string Description { get; set; } = "";

        /// <summary>Points for each time.</summary>
        public float Value { get; set; }

        public uint Times { get; set; }
        public float TotalValue { get; set; }
        public Type ScoreType { get; set; }
        public float DisplayPriority { get; set; }
        public float Limit { get; set; }
        public bool ZeroIfGameload { get; set; }

        public int GetID() => ID;
    }
}
