namespace Korvalo.Forge;

/// <summary>One thing that Forge does, called by its class name without "Command", in small letters.</summary>
internal abstract class Command
{
    public string Name => GetType().Name.Replace("Command", "", StringComparison.Ordinal).ToLowerInvariant();

    /// <summary>What can stand behind the name.</summary>
    public virtual string Arguments => "";

    /// <summary>One line that says what it does.</summary>
    public abstract string Description { get; }

    /// <summary>Does it, and answers the exit code: 0 if all is well.</summary>
    public abstract int Run(IReadOnlyList<string> arguments);
}
