namespace Teka.Common;

static class MathHelper
{
    /// <summary>How many empty cells a grid of items needs to be full, or, where it overflows, to end with a full row.</summary>
    public static int GetFillRemainder(int have, int lineWidth, int lineHeight)
    {
        int cells = lineWidth * lineHeight;
        return have <= cells ? cells - have : (lineWidth - have % lineWidth) % lineWidth;
    }
}
