using Korvalo.Engine.Maths;
using Korvalo.Engine.Scenes;
using Korvalo.Engine.UI;

namespace Korvalo.Game.Cameras.Garage;

/// <summary>
/// Turns what is on show under the player's hand. The room around it stays as it is: it has one good side. What goes round it is an
/// <see cref="OrbitCameraHandler"/> without a picture, and the stand turns the other way by as much.
/// </summary>
public sealed class ShowStand : Component
{
    private const float TurnSeconds = 0.42f;

    public OrbitCameraHandler? Orbit;

    private float _heading;
    private int? _tweenId;

    /// <summary>The part of the screen in whose middle things are shown; all of it without one.</summary>
    public UIElement? FreePart { get; set; }

    /// <summary>Degrees that the player looks down from, more or less than usual.</summary>
    public float Pitch => Orbit?.Pitch ?? 0f;

    private float Around => Orbit is { } orbit ? orbit.defaultYaw - orbit.Yaw : 0f;

    /// <summary>Shows things from another side, in degrees, and from where they are seen at first.</summary>
    public void TurnTo(float heading)
    {
        World.Tweens.Cancel(_tweenId);
        float turned = _heading + Around;
        Orbit?.ResetToDefaultAngles();
        _heading = heading - Numbers.ShortestTurn(turned, heading);
        _tweenId = World.Tweens.Run(_heading, heading, TurnSeconds, value => _heading = value)
            .With(Easing.EaseInOutCubic).InRealTime().Id;
    }

    protected override void OnLateFrame() => Transform.LocalRotation = Rotations.About(System.Numerics.Vector3.UnitY, _heading + Around);
}
