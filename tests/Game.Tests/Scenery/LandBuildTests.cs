/*
 * Checks that the land around a track is built completely and catches what falls off the track.
 * The first test builds the same land twice through MeshBuildQueue, once with a disturbance amid
 * its pieces, and compares the number of children. The second drops a wreck at several places on
 * TrackLand and LandView and waits until it lies still.
 */
using System.Numerics;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Tests.Scenery;

public sealed class LandBuildTests
{
    [Fact]
    public void LandThatIsSwitchedOffForAMomentWhileItsLevelLoadsIsWholeAllTheSame()
    {
        using var game = new TestGame();
        ColourScheme colours = game.World.Assets.Load<ColourScheme>("data/colours/mountain.json");
        TrackLand whole = Build(isDisturbed: false), disturbed = Build(isDisturbed: true);
        Assert.Empty(game.Errors);
        Assert.Equal(whole.Object.Children.Count, disturbed.Object.Children.Count);
        // Without this, two lands that both came out empty would pass as equal.
        Assert.True(whole.Object.Children.Count > 4);

        TrackLand Build(bool isDisturbed)
        {
            MeshBuildQueue.BeginCollecting();
            TrackLand land = game.Add(new TrackLand { Line = [new(0f, 0f), new(40f, 1f), new(80f, 0f)], Colours = colours });
            // The outer step only queues the inner one, which therefore comes after what is queued
            // by then. The land is thus switched off between its pieces, not before the first of
            // them.
            if (isDisturbed) Wait(() => Wait(() => land.Object.IsActiveItself = false));
            MeshBuildQueue.StopCollecting();
            // The land is switched on again only after collecting has stopped. For the undisturbed
            // one this changes nothing.
            land.Object.IsActiveItself = true;
            return land;

            // Until the next of its pieces.
            void Wait(Action act) => MeshBuildQueue.Enqueue(new BuildStep<Action>(land, () => act, static act => act()));
        }
    }

    /// <summary>Behind the track, before its cliff, on the bed of a river, and far away. Living bikes know nothing of that ground.</summary>
    [Theory]
    [InlineData(false, 0f, -2.5f, 30f)]
    [InlineData(false, 0f, -40f, 90f)]
    [InlineData(false, 0f, 9f, 30f)]
    [InlineData(false, 0f, 0f, 60f)]
    [InlineData(true, 0f, -2.5f, 30f)]
    [InlineData(true, 0f, -40f, 90f)]
    [InlineData(false, 6f, -40f, 90f)]
    public void WhatLeavesTheTrackComesToLieOnTheLand(bool isBent, float sea, float x, float z)
    {
        using var game = new TestGame();
        ColourScheme colours = game.World.Assets.Load<ColourScheme>("data/colours/tropic.json");
        PiecePath? route = isBent ? game.Add(new PiecePath { PathPieces = [new() { Length = 200f }] }) : null;
        game.Add(new TrackLand { Line = [new(0f, 0f), new(50f, 0f)], Colours = colours, IsExact = true, Route = route });
        // Points of a line are distance and height, and distance runs along Z. The pit from 50 to
        // 70 is therefore the river bed that the case with z = 60 falls into.
        game.Add(new LandView { Line = [new(0f, 0f), new(140f, 0f)], Colours = colours, Route = route, Sea = sea, Pits = [new() { From = 50f, To = 70f, Floor = -7f, HasWater = true }] });
        game.RunFrames(2);
        Assert.Empty(game.Errors);
        // The ray asks only for what wheels can touch and must find nothing down to 98 below zero.
        // The ground that catches the wreck has to lie on other layers.
        Assert.False(game.World.Physics.RayCast(new Vector3(x, 2f, z), -Vector3.UnitY, 100f, out _, Layers.WheelMask));

        // The wreck is on the layer of the bike, which decides what it collides with.
        var wreck = new SceneObject("wreck") { Layer = Layers.Bike, Components = { new BoxCollider(), new RigidBody() } };
        wreck.Transform.LocalPosition = new Vector3(x, 2f, z);
        game.Scene.Add(wreck);
        game.RunSeconds(10f);
        // Something that found no ground would still be falling fast after 10 seconds. The height
        // is checked too, so that coming to rest far below the land does not pass.
        Assert.InRange(wreck.Get<RigidBody>()!.Velocity.Length(), 0f, 0.5f);
        Assert.InRange(wreck.Transform.Position.Y, -25f, 1f);
    }
}
