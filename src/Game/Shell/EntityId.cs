namespace Korvalo.Game.Shell;

/// <summary>Numbers for things that must be told apart: 1, 2, 3 and so on, each given once.</summary>
public static class EntityId
{
    private static int _next = 1;

    public static int New() => _next++;
}
