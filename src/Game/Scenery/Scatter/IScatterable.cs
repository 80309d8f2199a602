namespace Korvalo.Game.Scenery.Scatter;

/// <summary>Something that is to look different wherever a <see cref="PrefabScatter"/> puts it.</summary>
public interface IScatterable
{
    /// <summary>
    /// Draws new numbers from the shared random source. It is called before the copy wakes, which then builds itself by them.
    /// </summary>
    void OnScatter();
}
