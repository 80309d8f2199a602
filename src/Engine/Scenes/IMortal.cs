namespace Korvalo.Engine.Scenes;

/// <summary>A thing that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}
