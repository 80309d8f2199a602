/*
 * Checks that ColliderCopyUtility rebuilds a tree of colliders below another object, matching
 * children by name and creating those that are absent. The same tree is copied once and moved
 * once. The results in the target must be equal, and only what remains in the source differs.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Game.Tests.Shell;

public sealed class ColliderCopyTests : IDisposable
{
    private readonly TestGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void CollidersComeToTheSamePlaceInAnotherThing(bool movesThem)
    {
        SceneObject source = _game.Scene.Add(new SceneObject("source")
        {
            Components = { new SphereCollider { Radius = 3f, IsTrigger = true } },
            Children =
            {
                new SceneObject("A")
                {
                    // Inactive here but active in the target, and B's collider is disabled. Both
                    // must still be found and copied.
                    IsActiveItself = false,
                    Children = { new SceneObject("B") { Components = { new CapsuleCollider { Height = 5f, Direction = CapsuleDirection.Z, IsEnabled = false } } } },
                },
                MakePlank(-2f),
                MakePlank(2f),
                new SceneObject("hatch") { IsActiveItself = false, Components = { new BoxCollider() } },
            },
        });
        // The target already has an A, standing at (1, 1, 1). The new B must go below it and so
        // takes that position.
        SceneObject target = _game.Scene.Add(new SceneObject("target") { Children = { new SceneObject("A") { Transform = { LocalPosition = Vector3.One } } } });
        ColliderCopyUtility.CopyColliders(source, target, movesThem);
        _game.RunFrames();

        Assert.Equal((3f, true), target.Get<SphereCollider>() is { } ball ? (ball.Radius, ball.IsTrigger) : default);
        CapsuleCollider pill = target.FindBelow("A/B")!.Get<CapsuleCollider>()!;
        Assert.Equal((5f, CapsuleDirection.Z, false, Vector3.One), (pill.Height, pill.Direction, pill.IsEnabled, pill.Transform.Position));

        // What is switched off there stays so.
        Assert.NotNull(target.FindBelow("hatch")!.Get<BoxCollider>());
        // Two children of the same name must stay two, each in its own place. The hatch is missing
        // from this list because the search skips inactive objects.
        Assert.Equal([-2f, 2f], target.GetAllInChildren<BoxCollider>().Select(static plank => plank.Transform.Position.X));
        // The five are the sphere, the capsule, two planks and the hatch. Moving leaves none of
        // them behind.
        Assert.Equal(movesThem ? 0 : 5, source.GetAllInChildren<Collider>(includeInactive: true).Count);

        static SceneObject MakePlank(float x) => new("plank") { Components = { new BoxCollider() }, Transform = { LocalPosition = new Vector3(x, 0f, 0f) } };
    }
}
