using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Bikes.Rider;
using Korvalo.Game.Cameras.Garage;

namespace Korvalo.Game.Screens.Versus;

/// <summary>Where both riders of a race stand. It comes in when the player is about to race for the first time, and is there only while the screen is open.</summary>
public sealed class VersusStage : Component
{
    public ShowStand? Stand;

    /// <summary>Where the player's bike stands, with the rider.</summary>
    public SceneObject? PlayerBikeSpot;

    public SceneObject? OpponentBikeSpot;

    /// <summary>What the opponent stands on where he has to stand above the player.</summary>
    public SceneObject? OpponentLedge;

    /// <summary>Stands in for him until he is known.</summary>
    public SceneObject? UnknownOpponent;

    public CharacterAnimationController? PlayerAnimations;

    public CharacterAnimationController? OpponentAnimations;

    /// <summary>Dresses the opponent.</summary>
    public CharacterVisualController? OpponentVisualController;

    protected override void OnWake()
    {
        // It would take the light from the player below.
        foreach (MeshDrawable part in OpponentLedge?.GetAllInChildren<MeshDrawable>(includeInactive: true) ?? []) part.CastsShadows = false;
    }

    protected override void OnStart() => PVPUI.Instance?.SetStage(this);
}
