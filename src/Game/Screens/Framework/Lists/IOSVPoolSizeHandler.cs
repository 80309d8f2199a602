namespace Korvalo.Game.Screens.Framework.Lists;

/// <summary>Says how many elements a list needs to seem whole.</summary>
public interface IOSVPoolSizeHandler
{
    int PoolSize { get; }
}
