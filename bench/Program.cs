using Bench;

// dotnet run -c Release --project bench -- NAME…    (all without a name)
if (args is [BareShow.Command, var list])
    return BareShow.Run(list);
var all = typeof(Measurement).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Measurement)) && !type.IsAbstract)
    .Select(type => (Measurement)Activator.CreateInstance(type)!).OrderBy(measurement => measurement.Name).ToList();
if (args.FirstOrDefault(name => all.All(measurement => measurement.Name != name)) is { } unknown)
{
    Console.Error.WriteLine($"nothing measures '{unknown}'; there are: {string.Join(", ", all.Select(measurement => measurement.Name))}");
    return 2;
}
Log.Least = LogLevel.Warning;
bool isWithinBounds = true;
foreach (Measurement measurement in all.Where(measurement => args.Length == 0 ? !measurement.OnlyByName : args.Contains(measurement.Name)))
{
    try
    {
        measurement.Run();
        isWithinBounds &= measurement.IsWithinBounds;
    }
    catch (NotPlayableException problem)
    {
        Console.WriteLine($"{measurement.Name}: {problem.Message}; without a screen try xvfb-run");
        isWithinBounds = false;
    }
}
return isWithinBounds ? 0 : 1;
