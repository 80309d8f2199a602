using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;

namespace Korvalo.Forge.Sheets;

/// <summary>Finds what falls over before anybody touches it: it is wider than the way, or sticks in something.</summary>
public static class LooseThings
{
    /// <summary>Where they stood, in whole metres from the start.</summary>
    /// <param name="level">A bike waits at its start, and nobody touches the controls.</param>
    public static IReadOnlyList<float> FindFalling(RiddenLevel level)
    {
        const float seconds = 3f, way = 0.3f, turn = 3f;
        var things = level.World.Scenes.GetAll<RigidBody>()
            .Where(body => body is { IsKinematic: false, HasGravity: true } && body != level.Bike.Body && body.Object.Get<Joint>() is null)
            .Select(static body => (Body: body, body.Position, Up: GetUp(body))).ToList();
        for (int i = 0; i < seconds / Clock.StepTime; i++) level.Step();
        return
        [
            .. things.Where(static thing => !thing.Body.Object.IsDestroyed
                    && (Vector3.Distance(thing.Body.Position, thing.Position) > way || Vectors.AngleBetween(GetUp(thing.Body), thing.Up) > turn))
                .Select(thing => MathF.Round(level.Straighten(thing.Position).Z)).Distinct().Order(),
        ];
    }

    private static Vector3 GetUp(RigidBody body) => Vector3.Transform(Vector3.UnitY, body.Rotation);
}
