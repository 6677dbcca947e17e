namespace TekaFirebaseApi;

/// <summary>Researches a card or a potion. Answered, like all of research and strengthening, with <see cref="User.Info"/>.</summary>
public static class ResearchItem
{
    public class Request
    {
        public uint item_id;
        public int num = 1;
        public bool use_drop_stone;
    }
}

public static class ResearchEquipment
{
    public class Request
    {
        public uint item_id;

        /// <summary>A ticket's id, and how many of it.</summary>
        public OrderedDictionary<uint, int>? use_ticket_list;
    }
}

/// <summary>Draws a draft effect for one slot (1 to 3).</summary>
public static class UpgradeEquipment
{
    public class Request
    {
        public uint item_id;
        public int slot_number;
        public int? ticket_id;
        public bool use_drop_stone;
    }
}

/// <summary>Keeps or drops a slot's draft effect.</summary>
public static class ChangeEquipmentEffect
{
    public class Request
    {
        public uint item_id;
        public int slot_number;
        public bool do_change;
    }
}
