using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Forge.Rides;
using Korvalo.Game.Cameras;

namespace Korvalo.Forge.Levels;

/// <summary>Lets the camera stand back where bikes come down from so high that their players wouldn't see the landing.</summary>
public static class LongView
{
    /// <summary>Seconds ahead that players want to see.</summary>
    private const float Foresight = 1.2f;

    /// <summary>Metres below the bike that are in the picture anyway.</summary>
    private const float Usual = 3.5f;

    /// <summary>Metres before such a place where the camera begins to move, and the least between two of them.</summary>
    private const float Lead = 10f;

    private const float MostDistance = 8f;

    /// <param name="level">Gets the zones that tell the camera.</param>
    /// <param name="rides">Those that have failed count until shortly before their end.</param>
    public static void Add(SceneObject level, params IEnumerable<LevelRide> rides)
    {
        (Vector3 From, Vector3 To, float Depth)? view = null;
        foreach ((Vector3 place, float depth) in rides.SelectMany(FindHeights).OrderBy(static high => high.Place.Z))
        {
            if (view is { } last && place.Z > last.To.Z + Lead)
            {
                level.Children.Add(Make(last.From, last.To, last.Depth));
                view = null;
            }

            view = (view?.From ?? place, place, MathF.Max(depth, view?.Depth ?? 0f));
        }

        if (view is { } final) level.Children.Add(Make(final.From, final.To, final.Depth));
    }

    private static IEnumerable<(Vector3 Place, float Depth)> FindHeights(LevelRide ride)
    {
        int ahead = (int)(Foresight / Clock.StepTime);
        int count = ride.Frames.Count - (ride.IsFinished ? ahead : 3 * ahead);
        for (int i = 0; i < count; i++)
        {
            Vector3 place = ride.Frames[i].Position;
            float depth = place.Y - ride.Frames[i + ahead].Position.Y;
            if (depth > Usual) yield return (place, depth);
        }
    }

    private static SceneObject Make(Vector3 from, Vector3 to, float depth) => new("Long view")
    {
        Components =
        {
            new BoxCollider { IsTrigger = true, Size = new Vector3(6f, 40f, to.Z - from.Z + Lead) },
            new CameraOffsetZone
            {
                FollowOffsetX = MathF.Min(MostDistance, 1.5f * (depth - Usual) + 2f), AimOffsetY = -0.08f * depth, EnterTime = 0.6f,
                ShouldOverrideOffsetChangeSpeed = true,
            },
        },
        Transform = { LocalPosition = (from + to - new Vector3(0f, 0f, Lead)) / 2f },
    };
}
