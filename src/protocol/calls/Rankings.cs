/*
 * Shapes the call that reads a part of a ranking, with helpers that read its answer without
 * failing on absent lists or details.
 */
namespace TekaFirebaseApi;

public static class FetchRanking
{
    public class Request
    {
        /// <summary>The top of the ranking, rather than the part around the player.</summary>
        public bool show_top;

        public int ranking_id;

        /// <summary>Which period, or which season of a league.</summary>
        public int date_offset;

        public bool use_details;

        /// <summary>
        /// Another name for use_details: both share one value, so setting either changes the other.
        /// </summary>
        [Ignore]
        public bool use_total_record_num { get => use_details; set => use_details = value; }
    }

    public class Response
    {
        public List<RankingRecord>? records;
        public Details? details;

        /// <summary>
        /// 0 also when the answer has no details, so it doesn't prove an empty ranking.
        /// </summary>
        [Ignore]
        public int total_record_num => details?.total_record_num ?? 0;

        /// <summary>
        /// Null both when there are no records and when none has this id.
        /// </summary>
        public RankingRecord? RecordOf(string supportId) => records?.Find(record => record.support_id == supportId);

        public class Details
        {
            public int total_record_num, rank_100_score, rank_1000_score;
        }
    }

    public class RankingRecord
    {
        public int index, rank, score;
        public long timestamp;
        public string? support_id;
        public User.Profile.Simple? profile;
    }
}
