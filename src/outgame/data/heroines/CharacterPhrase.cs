using Newtonsoft.Json;

namespace Outgame.UI.Data;

/// <summary>What the heroine says at home.</summary>
sealed class CharacterPhrase : Data<CharacterPhrase.Item>
{
    /// <summary>When she is tapped, or by herself.</summary>
    public enum Type { Tapped, Timed }

    protected override IEnumerable<string?> AssetPaths => PathsOf(Rows);

    public List<string> GetCharacterArchiveNames(int characterID) => BundlesOf(characterID, PathsOf(Rows.Where(row => row.CharacterID == characterID)));

    static IEnumerable<string?> PathsOf(IEnumerable<Item> rows) => rows.Select(row => row.VoicePath).Concat(rows.Select(row => row.MotionPath));

    public sealed class Item
    {
        public int ID { get; set; }
        public int CharacterID { get; set; }
        public Type DataType { get; set; }

        /// <summary>From which level on she says it.</summary>
        public int CharacterLevel { get; set; }

        /// <summary>The part of the story to which a timed phrase belongs.</summary>
        public int DungeonBlockID { get; set; }

        public string Text { get; set; } = "";
        public bool Unlocked { get; set; }
        [JsonProperty("Voice")] public string? VoicePath { get; set; }
        [JsonProperty("Motion")] public string? MotionPath { get; set; }

        [JsonIgnore] public Sound? Voice => ABResourceLoadFactory.Load<Sound>(VoicePath);
        [JsonIgnore] public Clip? Motion => ABResourceLoadFactory.Load<Clip>(MotionPath);
    }
}
