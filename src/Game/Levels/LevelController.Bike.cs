using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes;

namespace Korvalo.Game.Levels;

/// <content>What the bike tells the run.</content>
public partial class LevelController
{
    /// <summary>There is a new bike that the player rides.</summary>
    public event Action? OnPlayerBikeSet;

    public BikeController.DeathParameters? LatestDeathParameters { get; set; }

    /// <summary>What the player reads after a death, in place of the usual words.</summary>
    public string? CustomDeathMessage { get; set; } = "";

    /// <summary>Some bikes take hard hits less softly and get out of the ground with more force.</summary>
    public bool UseNewPhysics() => false;

    /// <summary>Called by each bike that starts.</summary>
    public void SetPlayer(BikeController bike)
    {
        PlayerBike = bike;
        Callbacks.Raise(OnPlayerBikeSet, this);
    }

    public void SetPlayerDead()
    {
    }

    public void SetCheckpointReached(SceneObject checkpointObject, bool isEditorDebug)
    {
    }

    public void SetGoalReached(bool wasFinishedByDebug)
    {
        IsGoalReached = true;
        GameState = GameState.GameOver;
    }

    public void SetFlip(bool isBackflip, int degree)
    {
    }
}
