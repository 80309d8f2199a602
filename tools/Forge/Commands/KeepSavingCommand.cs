using Korvalo.Forge.Saves;

namespace Korvalo.Forge.Commands;

/// <summary>Saves without end, for <see cref="KillSavesCommand"/> to kill. Prints what it has found and each save that is finished.</summary>
internal sealed class KeepSavingCommand : Command
{
    public override string Arguments => "FOLDER";

    public override string Description => "Saves progress into a folder until it is killed.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        using var player = new EagerPlayer(arguments[0]);
        while (true)
        {
            Console.WriteLine(player.Progress);
            player.Advance();
        }
    }
}
