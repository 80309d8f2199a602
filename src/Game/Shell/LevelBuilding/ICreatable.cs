namespace Korvalo.Game.Shell.LevelBuilding;

/// <summary>A part of a level that builds itself once the level is there. Loading waits until it has.</summary>
public interface ICreatable
{
    bool IsCreated { get; set; }

    /// <summary>Lets go of what it has built, before tools save the level.</summary>
    void OnBake();
}
