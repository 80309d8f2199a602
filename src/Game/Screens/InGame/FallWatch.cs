using System.Numerics;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Game.Bikes;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>What a player needs help with.</summary>
internal enum Hurdle
{
    Step,

    /// <summary>Somebody comes down on the rear wheel.</summary>
    Landing,

    /// <summary>Somebody rides on over the front of what would carry him across.</summary>
    Ferry,
}

/// <summary>Notices where somebody falls again who has to hear what helps.</summary>
internal sealed class FallWatch
{
    /// <summary>Falls at hurdles of one kind and level after which a player who knows the keys needs to hear more. Others hear it at once.</summary>
    private const int Patience = 2;

    /// <summary>Metres from a step to where the fall ends.</summary>
    private const float Reach = 10f;

    /// <summary>Metres between two looks at the ground.</summary>
    private const float Stride = 0.25f;

    /// <summary>Ground that rises so much from one look to the next is a step. Gas alone passes lower ones.</summary>
    private const float StepHeight = 0.4f;

    /// <summary>What is higher is a wall, or the far side of a gap.</summary>
    private const float HighestStep = 1.2f;

    /// <summary>Metres that a step can lie before the middle of the bike that has hit it.</summary>
    private const float Ahead = 3f;

    /// <summary>How much steeper than the ground a bike stands that has come down on its rear wheel, in degrees.</summary>
    private const float RaisedNose = 15f;

    /// <summary>Metres before a fall from which on there is something to say of it.</summary>
    private const float Warning = 60f;

    /// <summary>What folds away or drifts off is no step, wherever it was when somebody fell.</summary>
    private const int Ground = Layers.WheelMask & ~(1 << Layers.PhysicsMovingPlatform);

    /// <summary>Metres beside a ferry's way that still belong to it.</summary>
    private const float Aside = 3f;

    private const float EyeHeight = 2.5f;
    private const float Sight = 8f;

    private int _level = -1;

    private Hurdle _hurdle;

    /// <summary>Of the last hurdle, in metres from the start.</summary>
    private float _place;
    private int _falls;

    /// <summary>The ride has ended where the bike is now.</summary>
    public void Note(LevelController run)
    {
        if (run is not { IsGoalReached: false, PlayerBike: { } bike } || LevelPath.Instance is not { IsInitialized: true } path) return;
        float place = bike.LevelProgress01 * path.LevelDistance;
        Hurdle hurdle;
        if (HasLeftFerry(bike)) hurdle = Hurdle.Ferry;
        else if (run is not { LatestDeathParameters.FailReason: FailReason.Unknown }) return;
        else if (FindStep(path, bike) is { } step) (hurdle, place) = (Hurdle.Step, step);
        else if (HasRaisedNose(path, bike)) hurdle = Hurdle.Landing;
        else return;
        _falls = run.LevelID == _level && hurdle == _hurdle ? _falls + 1 : 1;
        (_level, _hurdle, _place) = (run.LevelID, hurdle, place);
    }

    /// <summary>What the player can't get over, if it lies ahead.</summary>
    /// <param name="metres">Where the player is, from the start.</param>
    /// <param name="knowsKeys">Whoever is still learning them can't guess what else there is to try.</param>
    public Hurdle? FindAhead(int level, float metres, bool knowsKeys) =>
        _falls >= (knowsKeys ? Patience : 1) && level == _level && metres < _place && metres > _place - Warning ? _hurdle : null;

    /// <summary>Whether the bike lies between a ferry and the shore that it makes for.</summary>
    private static bool HasLeftFerry(BikeController bike) => bike.World.Scenes.GetAll<MovingPlatform>().Exists(ferry =>
    {
        if (ferry is not { ReverseAfterExiting: true, StartTransform: { } deck, EndTransform: { } shore } || bike.Position.Y > deck.Position.Y) return false;
        Vector3 way = (shore.Position - deck.Position) with { Y = 0f }, fall = (bike.Position - deck.Position) with { Y = 0f };
        float ahead = Vector3.Dot(fall, Vector3.Normalize(way)), half = deck.Object.Get<BoxCollider>() is { } board ? board.Size.Z / 2f : 0f;
        return ahead > 0f && ahead < way.Length() + half && fall.LengthSquared() - ahead * ahead < Aside * Aside;
    });

    private static bool HasRaisedNose(LevelPath path, BikeController bike)
    {
        float place = bike.LevelProgress01 * path.LevelDistance;
        return FindGround(path, bike, place + 1f) - FindGround(path, bike, place - 1f) is { } rise
            && MathF.Asin(bike.Forward.Y) - MathF.Atan(rise / 2f) > RaisedNose * Rotations.ToRadians;
    }

    /// <summary>How high the ground is there, so many metres from the start.</summary>
    private static float? FindGround(LevelPath path, BikeController bike, float metres)
    {
        Vector3 eye = path.GetPathPosition(metres / path.LevelDistance).Position with { Y = bike.Position.Y + EyeHeight };
        return bike.World.Physics.RayCast(eye, -Vector3.UnitY, Sight, out RayHit hit, Ground) ? hit.Point.Y : null;
    }

    /// <summary>The last step on the way to where a fall has ended.</summary>
    private static float? FindStep(LevelPath path, BikeController bike)
    {
        float fall = bike.LevelProgress01 * path.LevelDistance;
        float? lower = null, higher = null;
        for (float metres = fall + Ahead; metres > fall - Reach && metres > 0f; metres -= Stride)
        {
            higher = lower;
            lower = FindGround(path, bike, metres);
            if (higher - lower is > StepHeight and < HighestStep) return metres;
        }

        return null;
    }
}
