using System.Reflection;

namespace Korvalo.Game.Shell;

/// <summary>Which release of the game this is. Numbered 1.01, 1.02 and so on, so that the later one is the higher number, too.</summary>
public static class GameVersion
{
    public static string Text { get; } = typeof(GameVersion).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion ?? "";
}
