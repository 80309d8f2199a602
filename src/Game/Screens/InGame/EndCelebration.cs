/*
 * Moves once to the player's bike, turned to the angle of the route there, and then plays the
 * fireworks one after the other in list order, with a random pause between them and a sound for
 * each.
 */
using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Screens.InGame;

/// <summary>Fireworks behind whoever has come through the last finish.</summary>
public sealed class EndCelebration : Component
{
    public List<ParticleSystem> Fireworks = [];

    /// <summary>Seconds from one to the next.</summary>
    public float LeastGap = 0.25f;

    public float MostGap = 0.8f;

    /// <summary>They are far away, and the music plays.</summary>
    public float Volume = 0.5f;

    private float _untilNext;
    private int _next;

    protected override void OnStart()
    {
        if (LevelController.Instance?.PlayerBike is not { } bike) return;
        Transform.Position = bike.Transform.Position;
        if (LevelPath.Instance is { } path) Transform.Rotation = Rotations.FromEuler(new Vector3(0f, path.GetPathPosition(bike.Transform.Position).Angle, 0f));
    }

    protected override void OnFrame()
    {
        // An empty list leaves the timer untouched. The timer starts at 0, so the first frame with
        // fireworks sets one off at once.
        if (Fireworks.Count == 0 || (_untilNext -= World.Clock.FrameTime) > 0f) return;
        _untilNext = RandomSource.Shared.Between(LeastGap, MostGap);
        Fireworks[_next].Play();
        SoundController.Instance?.PlayFireworkSound(Volume, RandomSource.Shared.Between(0.85f, 1.1f));
        // Wraps around: three fireworks play as 0, 1, 2, 0.
        _next = (_next + 1) % Fireworks.Count;
    }
}
