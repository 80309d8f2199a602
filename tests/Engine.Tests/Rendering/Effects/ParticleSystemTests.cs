/*
 * Checks a particle system from outside, by running frames of a stepped world and then reading its
 * count, its particles or the room they take. The constructor hangs one silent system on an object
 * in a scene, a test sets it up, and Run moves time forward. xUnit makes a new instance for each
 * test, so the fields are fresh every time.
 */
using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;

namespace Korvalo.Engine.Tests.Rendering.Effects;

public sealed class ParticleSystemTests : IDisposable
{
    private readonly World _world = new(isStepped: true);
    private readonly SceneObject _object = new("effect");
    /// <summary>
    /// Nothing comes out at rate 0, so the counts below stem from what a test sets, and speed 0
    /// leaves particles where they were born.
    /// </summary>
    private readonly ParticleSystem _system = new() { Lifetime = 1f, StartSpeed = 0f, Rate = 0f };

    public ParticleSystemTests()
    {
        _object.Components.Add(_system);
        _world.Scenes.Create("yard").Add(_object);
    }

    [Fact]
    public void ASingleRoundBurstsOnceEndsAndPlaysAgain()
    {
        _system.IsLooping = false;
        _system.Duration = 0.5f;
        _system.Bursts = [new ParticleBurst { Count = 5f }, new ParticleBurst { Time = 0.3f, Count = 2f }];
        int endings = 0;
        _system.Ended += () => endings++;
        Run(0.1f);
        Assert.Equal((5, true, 0), (_system.Count, _system.IsPlaying, endings));
        // Half a second in total: the burst at 0.3 s has come too, and no particle is 1 s old yet,
        // so 5 + 2 = 7.
        Run(0.4f);
        Assert.Equal(7, _system.Count);
        Run(1f);
        Assert.Equal((0, false, 1), (_system.Count, _system.IsPlaying, endings));

        _system.AtEnd = ParticleEnding.SwitchOff;
        _system.Play();
        Run(0.1f);
        Assert.Equal(5, _system.Count);
        Run(2f);
        Assert.Equal((false, 2), (_object.IsActive, endings));
        // Switching the object on is enough to begin a new round, without a call of Play.
        _object.IsActiveItself = true;
        Run(0.1f);
        Assert.Equal(5, _system.Count);
    }

    [Fact]
    public void StoppingReachesAllSystemsBelowAndClearsOnlyWhenAsked()
    {
        var below = new ParticleSystem { Rate = 100f, Lifetime = 1f };
        // The holder has no system of its own, so Stop and Play have to look further down than to
        // the next object.
        var holder = new SceneObject("holder") { Children = { new SceneObject("below") { Components = { below } } } };
        _object.Children.Add(new SceneObject("smoke") { Components = { new ParticleSystem() }, Children = { holder } });
        _system.Rate = 100f;
        Run(0.5f);
        Assert.InRange(_system.Count, 48, 52);
        _system.Stop();
        // Still emitting, it would have about 60 by now; stopped, it keeps its 50, because none
        // has lived for 1 s.
        Run(0.1f);
        Assert.False(below.IsPlaying);
        Assert.InRange(below.Count, 48, 52);
        _system.Stop(clears: true);
        Assert.Equal(0, below.Count + _system.Count);
        _system.Play();
        Assert.True(below.IsPlaying);
    }

    [Fact]
    public void APrewarmedSystemBeginsFullAndRunsAtItsOwnSpeed()
    {
        _system.Rate = 50f;
        _system.Lifetime = 2f;
        _system.IsPrewarmed = true;
        // 50 a second for 2 s makes 100, the number at which births and deaths balance, though
        // hardly any time has passed.
        Run(0.02f);
        Assert.InRange(_system.Count, 97, 102);

        _system.IsPrewarmed = false;
        _system.SimulationSpeed = 0.5f;
        // The hundred from before would spoil the count; at half speed 1 s gives 50 * 0.5 = 25.
        Restart();
        Run(1f);
        Assert.InRange(_system.Count, 24, 26);
    }

    [Theory]
    [InlineData(false, 10f)]
    [InlineData(true, 0f)]
    public void WhatFliesStaysBehindUnlessItIsLocal(bool isLocal, float behind)
    {
        _system.IsLocal = isLocal;
        _system.Bursts = [new ParticleBurst { Count = 1f }];
        _system.Shape.Radius = 0f;
        Run(0.02f);
        _object.Transform.Position = new Vector3(10f, 0f, 0f);
        Run(0.02f);
        Assert.Equal(behind, 10f - _system.Room.Centre.X, 3f);
    }

    [Fact]
    public void AQuickObjectLeavesAnEvenTrail()
    {
        _system.Rate = 600f;
        _system.Shape.Radius = 0f;
        Run(0.02f);
        for (int i = 1; i <= 10; i++)
        {
            // Ten particles are due per frame, so spread along the 1 m of way they lie 0.1 m
            // apart. If they were all born at the object's present place, they would leave gaps of
            // 1 m.
            _object.Transform.Position = new Vector3(i, 0f, 0f);
            Run(1f / 60f);
        }

        float[] places = [.. _system.Particles.ToArray().Select(particle => particle.Place.X).Order()];
        float widest = places.Zip(places.Skip(1), (a, b) => b - a).Max();
        Assert.True(widest < 0.2f, $"There is a gap of {widest} m.");
    }

    [Fact]
    public void ThingsLandOnTheGroundBelowAndFallOffItsEdge()
    {
        // The top is at -2 + 1 = -1 and reaches 10 m to each side, so the edge near 2 m that is
        // checked below comes from the floor's reach.
        var ground = new SceneObject("ground") { Components = { new BoxCollider { Size = new Vector3(20f, 2f, 20f) } } };
        ground.Transform.Position = new Vector3(0f, -2f, 0f);
        _object.Scene!.Add(ground);
        _system.Lifetime = 10f;
        _system.Gravity = 1f;
        _system.Floor = new ParticleFloor { Reach = 2f };
        _system.Shape = new EmitterShape { Kind = EmitterKind.Box, Scale = new Vector3(8f, 0f, 0f) };
        _system.Bursts = [new ParticleBurst { Count = 100f }];
        Run(3f);
        foreach (Particle particle in _system.Particles)
        {
            if (MathF.Abs(particle.Place.X) < 1.9f) Assert.Equal(-1f, particle.Place.Y, 0.1f);
            else if (MathF.Abs(particle.Place.X) > 2.1f) Assert.True(particle.Place.Y < -10f);
        }
    }

    [Fact]
    public void TheObjectsScaleEnlargesSizeAndSpeed()
    {
        _system.StartSpeed = 1f;
        _system.StartSize = 0.5f;
        _system.Shape.Angle = 0f;
        _system.Bursts = [new ParticleBurst { Count = 1f }];
        _object.Transform.LocalScale = new Vector3(3f);
        Run(0.5f);
        Assert.Equal(1.5f, _system.LargestSize, 3f);
        Assert.Equal(1.5f, _system.Room.Centre.Z, 0.06f);
    }

    [Fact]
    public void AllOfItCanStandInAFile()
    {
        var template = _world.Assets.Load<Template>("effects/explosion.json");
        ParticleSystem system = template.Model.Get<ParticleSystem>()!;
        Assert.Equal((ParticleEnding.SwitchOff, EmitterKind.Ball, 20f), (system.AtEnd, system.Shape.Kind, system.Bursts[0].Count.Most));
        Assert.NotNull(template.Model.Get<ParticleRenderer>()!.Material!.Texture);
    }

    [Fact]
    public void ASteadyStormAllocatesNothing()
    {
        // 2000 a second that live for 1 s level off at 2000, below the limit of 3000.
        _system.Rate = 2000f;
        _system.MostParticles = 3000;
        _system.SizeOverLife = Curve.Linear();
        _system.ColourOverLife = Gradient.Between(Colour.White, Colour.Clear);
        Steady.AllocatesNothing(() => _world.RunFrame(1f / 60f));
    }

    public void Dispose() => _world.Dispose();

    private void Restart()
    {
        _object.IsActiveItself = false;
        _object.IsActiveItself = true;
    }

    /// <summary>
    /// Runs frames of 1/60 s and a shorter last one: 0.02 s gives one of 0.0167 s and one of 0.0033
    /// s. The margin of 1e-4 keeps rounding in the sum from adding a tiny frame at the end.
    /// </summary>
    private void Run(float seconds)
    {
        for (float done = 0f; done < seconds - 1e-4f; done += 1f / 60f) _world.RunFrame(MathF.Min(1f / 60f, seconds - done));
    }
}
