namespace Korvalo.Engine.Scenes;

/// <summary>Something that takes more than one frame. A routine can wait for it.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
