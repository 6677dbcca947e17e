namespace Host;

/// <summary>
/// Colour filters and shaders cannot be changed once they are made. So those that depend on an amount are made once for each of some steps of it:
/// fine enough that nobody sees them, and a running effect costs no memory.
/// </summary>
sealed class Steps<T>(int count, Func<float, T> make) where T : class
{
    readonly T?[] made = new T?[count + 1];

    /// <param name="share">From 0 to 1.</param>
    public T At(float share)
    {
        int step = (int)MathF.Round(Math.Clamp(share, 0, 1) * count);
        return made[step] ??= make(step / (float)count);
    }
}
