using System.Diagnostics;

namespace Korvalo.Forge;

/// <summary>One thing that Forge does, called by its class name without "Command", in small letters.</summary>
internal abstract class Command
{
    public string Name => GetType().Name.Replace("Command", "", StringComparison.Ordinal).ToLowerInvariant();

    /// <summary>What stands behind the name; what can be left out is in brackets, and comes last.</summary>
    public virtual string Arguments => "";

    /// <summary>One line that says what it does.</summary>
    public abstract string Description { get; }

    /// <summary>Whether all that it needs is there, and nothing that it can't use.</summary>
    public bool Takes(int count)
    {
        string[] words = Arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        int needed = words.TakeWhile(static word => word[0] != '[').Count();
        return count == needed || (count > needed && needed < words.Length);
    }

    /// <summary>Does it, and answers the exit code: 0 if all is well.</summary>
    public abstract int Run(IReadOnlyList<string> arguments);

    /// <summary>Has another process do something, since a program can hold one level at a time. Answers its exit code.</summary>
    protected static int RunElsewhere(params string[] arguments)
    {
        using Process other = Process.Start("dotnet", [typeof(Command).Assembly.Location, .. arguments]);
        other.WaitForExit();
        return other.ExitCode;
    }
}
