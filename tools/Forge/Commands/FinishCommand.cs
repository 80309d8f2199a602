namespace Korvalo.Forge.Commands;

/// <summary>The way of a level from its design to its players, in one go.</summary>
internal sealed class FinishCommand : Command
{
    public override string Arguments => "LEVEL METRES";

    public override string Description => "Makes a level, proves it, draws its ride, photographs it there and records its rivals; ends where something fails.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        (string level, string metres) = (arguments[0], arguments[1]);
        string[][] steps = [["make", level], ["levels", level], ["sheet", level], ["cover", level, metres], ["drives", level]];
        return steps.Select(static step => RunElsewhere(step)).FirstOrDefault(static code => code != 0);
    }
}
