using Korvalo.Engine.Hosting;
using Korvalo.Engine.Windowing;
using Korvalo.Game.Flow;

namespace Korvalo.Game;

/// <summary>Opens the game in a window. An argument is the link that it was called with.</summary>
internal static class Program
{
    private static int Main(string[] arguments)
    {
        try
        {
            using var host = new Host(new HostOptions { LaunchLink = arguments.FirstOrDefault(""), OpenAssets = GameStart.ReadAhead });
            GameStart.Begin(host.World);
            host.Run();
            return 0;
        }
        catch (WindowException exception)
        {
            Console.Error.WriteLine(exception.Message);
            return 1;
        }
    }
}
