/*
 * Runs the command whose name is exactly the first argument with the arguments after it, and
 * returns its result as the exit code; without a match it lists the commands.
 */
namespace Korvalo.Forge;

/// <summary>The tool of those who make levels: checks, measures and makes content, one command each.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        Command[] commands = FindCommands();
        Command? command = arguments.Length > 0 ? Array.Find(commands, each => each.Name == arguments[0]) : null;
        if (command is not null)
        {
            if (command.Takes(arguments.Length - 1)) return command.Run(arguments[1..]);
            Console.Error.WriteLine($"forge {command.Name} {command.Arguments}");
            return 1;
        }

        if (arguments.Length > 0) Console.Error.WriteLine($"There is no command \"{arguments[0]}\".");
        foreach (Command each in commands) Console.WriteLine($"forge {each.Name + " " + each.Arguments,-28} {each.Description}");
        // A bare call only asks for the list and counts as success.
        return arguments.Length > 0 ? 1 : 0;
    }

    /// <summary>
    /// Reflection finds them, so a new concrete subclass of Command in this assembly joins the list
    /// by itself, but it needs a public parameterless constructor.
    /// </summary>
    private static Command[] FindCommands() =>
    [
        .. typeof(Program).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Command)) && !type.IsAbstract)
            .Select(static type => (Command)Activator.CreateInstance(type)!)
            .OrderBy(static command => command.Name, StringComparer.Ordinal),
    ];
}
