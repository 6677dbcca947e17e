namespace Server;

static class Lotteries
{
    /// <summary>One of the rows, each as likely as its weight; null where none has any.</summary>
    public static T? Weighted<T>(this Random random, IReadOnlyList<T> rows, Func<T, int> weight) where T : class
    {
        int left = random.Next(rows.Sum(weight));
        return rows.FirstOrDefault(row => (left -= weight(row)) < 0);
    }
}
