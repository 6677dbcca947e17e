/*
 * Turns the command line into measurements to run and answers with an exit code: 0 within bounds,
 * 1 out of bounds or not playable, 2 for an unknown name. A single measurement runs in this
 * process; of several, each goes through OwnProcess in turn and the highest code counts. The
 * command words of BareShow and Glance are caught before names are checked.
 */
using Bench;

// dotnet run -c Release --project bench -- NAME…    (all quick ones without a name; "glance" starts every one for a moment)
if (args is [BareShow.Command, var list])
    return BareShow.Run(list);
// Found by reflection, so a new subclass of Measurement joins by itself, but it needs a public
// constructor without parameters.
var all = typeof(Measurement).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Measurement)) && !type.IsAbstract)
    .Select(type => (Measurement)Activator.CreateInstance(type)!).OrderBy(measurement => measurement.Name).ToList();
if (args is [Glance.Command])
    return Glance.Run(all.Select(measurement => measurement.Name));
if (args.FirstOrDefault(name => all.All(measurement => measurement.Name != name)) is { } unknown)
{
    Console.Error.WriteLine($"nothing measures '{unknown}'; there are: {string.Join(", ", all.Select(measurement => measurement.Name))}");
    return 2;
}
List<Measurement> chosen = all.FindAll(measurement => args.Length == 0 ? !measurement.OnlyByName : args.Contains(measurement.Name));
if (chosen.Count > 1)
    return chosen.Select(measurement => OwnProcess.Run(measurement.Name)).ToList().Max();
Log.Least = LogLevel.Warning;
try
{
    chosen[0].Run();
    return chosen[0].IsWithinBounds ? 0 : 1;
}
catch (NotPlayableException problem)
{
    Console.WriteLine($"{chosen[0].Name}: {problem.Message}; without a screen try xvfb-run");
    return 1;
}
