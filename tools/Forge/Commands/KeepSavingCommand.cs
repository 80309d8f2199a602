using Korvalo.Forge.Saves;

namespace Korvalo.Forge.Commands;

/// <summary>
/// Buys and saves without end, for <see cref="KillSavesCommand"/> to kill. Prints what it has found and each save that is finished, with what was bought.
/// </summary>
internal sealed class KeepSavingCommand : Command
{
    public override string Arguments => "FOLDER";

    public override string Description => "Saves progress into a folder until it is killed.";

    public override int Run(IReadOnlyList<string> arguments)
    {
        using var player = new EagerPlayer(arguments[0]);
        Console.WriteLine(player.Progress);
        while (true)
        {
            string bought = player.Advance();
            Console.WriteLine($"{player.Progress} {bought}");
        }
    }
}
