/*
 * Holds a player's profile, her login record and the state of the review dialog as plain data. A
 * profile has two parts that can each be null on their own, one of short facts and one of results
 * by area. Logins are tracked for the player as a whole and again within each bonus.
 */
namespace TekaFirebaseApi;

public partial class User
{
    public class Profile
    {
        public Simple? simple;
        public Details? details;

        public class Simple
        {
            public string? name;
            public int? user_level;
            public int degree_01, degree_02, degree_03, icon;
        }

        public class Details
        {
            public FreeDungeon? free_dungeon;
            public Exam? exam;
            public Mission? mission;
            public Item? item;

            public class FreeDungeon
            {
                public int high_score, best_time, clear_count;
            }

            public class Exam
            {
                public int best_time, challenge_count, clear_count, max_rank;
            }

            public class Mission
            {
                public int permanently_clear_count;
            }

            public class Item
            {
                public int equip_researched_count, card_researched_count, potion_researched_count;
            }
        }
    }

    public class LoginStatus
    {
        public long last_login;
        public int continual_login;
        public OrderedDictionary<int, LoginBonus>? login_bonus_list;
    }

    public class LoginBonus
    {
        public int total_login;
        public long close, last_login;

        /// <summary>The days that were granted.</summary>
        public OrderedDictionary<int, bool>? history;
    }

    public class Review
    {
        /// <summary>
        /// The members are numbered from 0 in this order, so a new Review starts as
        /// DialogNotShownYet, and inserting one in the middle shifts those after it.
        /// </summary>
        public enum Status { DialogNotShownYet, CancelButtonWasPressed, ReviewButtonWasPressed, NativeDialogWasShown }

        public Status status;
    }
}
