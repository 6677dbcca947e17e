namespace Outgame.UI.Data;

/// <summary>The server's settings, by number.</summary>
sealed class GameConfig : Data<GameConfig.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        public object? Value { get; set; }
    }
}

/// <summary>The server's switches, by number.</summary>
sealed class BooleanConfig : Data<BooleanConfig.Item>
{
    public sealed class Item
    {
        public int ID { get; set; }
        public bool Value { get; set; }
    }
}
