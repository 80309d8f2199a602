using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Triggers;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Something that goes along a line of its own as soon as a bike comes by, and waits at its beginning again after each crash.</summary>
internal static class Traveller
{
    /// <summary>Sends a thing along a line.</summary>
    /// <param name="line">In the level, from where it waits.</param>
    /// <param name="speed">Metres per second.</param>
    public static SplineFollower Guide(LevelDraft draft, SceneObject thing, float speed, IEnumerable<Vector3> line)
    {
        Vector3[] knots = [.. line];
        var way = new SplineContainer();
        foreach (Vector3 knot in knots) way.Spline!.Add(new Knot(knot - knots[0]), TangentMode.AutoSmooth);
        draft.Add(new SceneObject($"{thing.Name}'s way") { Components = { way }, Transform = { LocalPosition = knots[0] } });
        var follower = new SplineFollower { Container = way, Speed = speed, PlaysOnWake = false };
        thing.Components.Add(follower);
        return follower;
    }

    /// <summary>Lets a part go round and round with others, each of which begins at a knot of its own.</summary>
    /// <param name="signal">Has the sensor that sets them off.</param>
    /// <param name="knots">All around, as far from each other as the parts, and as seen from a place.</param>
    public static void GoRound(LevelDraft draft, SceneObject signal, SceneObject part, Vector3 place, ReadOnlySpan<Knot> knots, int first, float speed, bool turnsAlong)
    {
        var round = new SplineContainer();
        for (int i = 0; i < knots.Length; i++) round.Spline!.Add(knots[(i + first) % knots.Length], TangentMode.AutoSmooth);
        round.Spline!.Closed = true;
        draft.Add(new SceneObject($"{part.Name}'s way") { Components = { round }, Transform = { LocalPosition = place } });
        part.Components.Add(new SplineFollower { Container = round, Speed = speed, IsLooping = true, PlaysOnWake = false, TurnsAlong = turnsAlong });
        part.Transform.SetLocalPose(place + knots[first].Position, knots[first].Rotation);
        signal.Components.Add(new Trigger_SplineAnimate { SplineAnimateObject = part, usePhysics = true });
    }

    /// <summary>Lets a bike set off what is guided.</summary>
    /// <param name="place">The middle of where it comes by.</param>
    /// <param name="isDeadly">It hurts. Otherwise nobody can touch it.</param>
    public static SceneObject AddSignal(LevelDraft draft, Vector3 place, SceneObject thing, bool isDeadly) => draft.Add(new SceneObject($"{thing.Name}'s signal")
    {
        Components =
        {
            new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 16f, 2f) },
            new Triggerable(),
            new Trigger_SplineAnimate { SplineAnimateObject = thing, usePhysics = isDeadly, killsPlayerOnCollision = isDeadly },
        },
        Transform = { LocalPosition = place },
    });

    /// <summary>The ground from one place to another, and even lines over what is open: metres along z, and heights.</summary>
    public static IEnumerable<Vector2> FollowGround(LevelDraft draft, float from, float to, float stride)
    {
        Vector2 last = new(from, draft.HeightAt(from) ?? FindBank(draft, from, to)?.Y ?? draft.Pen.End.Y);
        for (float z = from; z <= to; z += stride)
        {
            if ((draft.HeightAt(z) ?? draft.WayAt(z)) is { } height) last = new Vector2(z, height);
            else if (FindBank(draft, z, to) is { } bank) yield return Vector2.Lerp(last, bank, (z - last.X) / (bank.X - last.X));
            if (last.X == z) yield return last;
        }
    }

    private static Vector2? FindBank(LevelDraft draft, float z, float to)
    {
        const float step = 0.5f, farthest = 80f;
        for (float ahead = z; ahead < to + farthest; ahead += step)
        {
            if (draft.HeightAt(ahead) is { } height) return new Vector2(ahead, height);
        }

        return null;
    }
}
