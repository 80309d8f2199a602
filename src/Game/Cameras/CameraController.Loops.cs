using System.Numerics;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Cameras;

/// <content>Keeps its height at loops, and lets the bike circle in the picture: else the whole level would swing up and down.</content>
public sealed partial class CameraController
{
    /// <summary>Seconds until it keeps still, and until it follows again.</summary>
    private const float StillTime = 0.7f;

    private const float FollowTime = 1.1f;

    /// <summary>Metres before and behind a loop in which it gets ready.</summary>
    private const float LoopMargin = 9f;

    /// <summary>Metres up and down that a bike has room for in the picture.</summary>
    private const float RoomInPicture = 3f;

    private List<ILoop> _loops = [];
    private ILoop? _loop;
    private float _stillness01;

    private void FindLoops() => (_loops, _loop, _stillness01) = (World.Scenes.GetAll<ILoop>(), null, 0f);

    /// <summary>Metres that camera and aim are above their usual places beside the bike.</summary>
    private float GetLoopLift(float time)
    {
        if (Shown is not { } bike) return 0f;
        ILoop? near = null;
        foreach (ILoop loop in _loops)
        {
            Vector3 off = bike.Place - loop.Middle;
            if (MathF.Abs(off.Y) < loop.Radius + 1f && (off with { Y = 0f }).Length() < loop.Radius + LoopMargin) near = loop;
        }

        _loop = near ?? _loop;
        _stillness01 = Numbers.MoveTowards(_stillness01, near is null ? 0f : 1f, time / (near is null ? FollowTime : StillTime));
        if (_loop is null || _stillness01 == 0f) return 0f;
        return Numbers.SmoothStep(_stillness01) * MathF.Min(1f, RoomInPicture / _loop.Radius) * (_loop.Middle.Y - bike.Place.Y);
    }
}
