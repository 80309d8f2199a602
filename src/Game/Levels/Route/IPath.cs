namespace Korvalo.Game.Levels.Route;

/// <summary>A way that builders can follow, be it the level's route or a road of its own.</summary>
public interface IPath
{
    /// <summary>Metres.</summary>
    float Length { get; }

    /// <summary>Makes it ready to be asked.</summary>
    void Initialize()
    {
    }

    /// <param name="percentage01">0 at the start, 1 at the end.</param>
    PathPosition GetPathPosition(float percentage01);
}
