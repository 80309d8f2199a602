using Korvalo.Engine.Cameras;
using Korvalo.Engine.Input;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Staging;

/// <summary>Flies its camera along a rail once, for films. R begins anew.</summary>
public sealed class DollyMove : Component
{
    /// <summary>Seconds before it sets off.</summary>
    public float StartWaitTime = 2f;

    /// <summary>Metres a second.</summary>
    public float Speed = 1f;

    private DollyBody? _rail;
    private float _waited;

    protected override void OnStart()
    {
        _rail = Object.Get<VirtualCamera>()?.Body as DollyBody;
        _rail?.Position = 0f;
    }

    protected override void OnFrame()
    {
        if (_rail?.Track.OrNull() is null) return;
        _waited += World.Clock.FrameTime;
        if (_waited < StartWaitTime) return;
        _rail.Position = MathF.Min(_rail.Position + Speed * World.Clock.FrameTime, _rail.Length);
        if (World.Input.Keyboard?.Find(Key.R) is { WentDown: true }) (_waited, _rail.Position) = (0f, 0f);
    }
}
