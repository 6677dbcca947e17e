/*
 * Compares the processor time of filling the pools with that of building an equal tree of bare
 * objects, and answers the median of both and the number of objects. The tree's shape is read once
 * from filled pools; each try then empties them, fills them again and builds the bare tree from
 * that shape.
 */
using Teka;

namespace Bench;

/// <summary>What it takes to fill all pools of a run, beside making as many bare objects with the same components.</summary>
static class PoolCost
{
    const int Tries = 15;

    public static (double Made, double Bare, int Objects) Measure()
    {
        // Gives the shape something to read, and keeps the cost of a first filling out of the
        // tries.
        Fill();
        Shape all = Shape.Of(GameView.PoolsTransform!);
        double[] made = new double[Tries], bare = new double[Tries];
        for (int i = 0; i < Tries; i++)
        {
            GameView.Trash();
            VFX.UnloadAll();
            // Touched before the clock starts, so that whatever this access sets up is not counted
            // as filling.
            _ = GameView.Instance;
            made[i] = Time(Fill);
            var off = new SceneObject("off");
            off.Switch(false);
            bare[i] = Time(() => all.Make(off));
            off.Destroy();
        }
        GameView.Trash();
        VFX.UnloadAll();
        return (Measurement.Median(made), Measurement.Median(bare), all.Count);
    }

    static void Fill()
    {
        GameView.Preload();
        VFX.PreloadAll();
    }

    static double Time(Action step)
    {
        // Collects the garbage of earlier steps now, so that less of it falls into the timed one.
        GC.Collect();
        double start = ProcessorTime.Now;
        step();
        return ProcessorTime.Now - start;
    }

    /// <summary>A tree of objects as far as it can be made without knowing any values.</summary>
    sealed record Shape(string Name, Func<Component>[] Components, Shape[] Children)
    {
        /// <summary>
        /// Counts itself too: an object with two childless children makes 3.
        /// </summary>
        public int Count => 1 + Children.Sum(child => child.Count);

        public static Shape Of(SceneObject at) => new(at.Name, [.. at.Components.Select(component => Maker(component.GetType()))], [.. at.Children.Select(Of)]);

        public void Make(SceneObject parent)
        {
            var made = new SceneObject(Name, parent);
            foreach (Func<Component> component in Components)
                made.Add(component());
            foreach (Shape child in Children)
                child.Make(made);
        }

        /// <summary>
        /// Compiled while the shape is read, so the timed making calls a ready constructor without
        /// reflection. A component type without a parameterless constructor throws here.
        /// </summary>
        static Func<Component> Maker(Type type) => System.Linq.Expressions.Expression.Lambda<Func<Component>>(System.Linq.Expressions.Expression.New(type)).Compile();
    }
}
