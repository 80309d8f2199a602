using Korvalo.Engine.Models;
using Korvalo.Game.Scenery.Lands;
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
        Assert.True(whole.Object.Children.Count > 4);

        TrackLand Build(bool isDisturbed)
        {
            MeshBuildQueue.BeginCollecting();
            TrackLand land = game.Add(new TrackLand { Line = [new(0f, 0f), new(40f, 1f), new(80f, 0f)], Colours = colours });
            if (isDisturbed) Wait(() => Wait(() => land.Object.IsActiveItself = false));
            MeshBuildQueue.StopCollecting();
            land.Object.IsActiveItself = true;
            return land;

            // Until the next of its pieces.
            void Wait(Action act) => MeshBuildQueue.Enqueue(new BuildStep<Action>(land, () => act, static act => act()));
        }
    }
}
