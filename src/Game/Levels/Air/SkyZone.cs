using Korvalo.Engine.Rendering;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Levels.Air;

/// <summary>Another sky for as long as the bike is in its trigger colliders.</summary>
public sealed class SkyZone : BikeZone
{
    /// <summary>With the shader "sky", or it appears at once when the transition is over.</summary>
    public Material? Sky;

    public float TransitionTimeInSeconds = 1f;

    private SkyController.SkyData? _data;

    protected override void OnStart()
    {
        var values = new SafeNumbers(this);
        if (Sky is not null) _data = new SkyController.SkyData(Sky, values.Keep(nameof(TransitionTimeInSeconds), TransitionTimeInSeconds, 0f, LongestTransition));
        values.Report();
        base.OnStart();
    }

    protected override void Occupied()
    {
        if (_data is not null) SkyController.OnSkyZoneEntered(_data);
    }

    protected override void Vacated()
    {
        if (_data is not null) SkyController.OnSkyZoneExited(_data);
    }
}
