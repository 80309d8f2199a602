using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Route;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Scenery.Ramps;

/// <summary>What a ramp that leans to the side tells the bike on it, and what it does to those who are too slow.</summary>
public sealed partial class RampCreator
{
    private readonly List<Collider> _deathColliders = [];
    private float _startPos01;
    private float _endPos01;

    public bool HasTilt => TiltParams.ShouldTiltRamp;

    /// <summary>In degrees, where the level has come so far.</summary>
    public float GetTiltAngle(float levelPosition01)
    {
        if (_plan?.Tilt is not { } tilt) return 0f;
        float length = _endPos01 - _startPos01;
        return tilt.At(length == 0f ? 0f : ((levelPosition01 - _startPos01) / length).Clamp01());
    }

    /// <summary>In m/s.</summary>
    public float GetRequredSpeedOnTiltedRamp(float tiltAngle) => RampData?.GetRequiredSpeedOnTiltedRamp(tiltAngle) ?? 0f;

    /// <summary>Makes all that is seen of the ramp solid, for those who fall off it, until the next bike is there.</summary>
    public void SetTiltRampDeathColliders()
    {
        if (_deathColliders.Count > 0) return;
        foreach (MeshRenderer part in Object.GetAllInChildren<MeshRenderer>())
        {
            if (part.Mesh is null) continue;
            var collider = new MeshCollider { Mesh = part.Mesh, IsGenerated = true };
            part.Object.Components.Add(collider);
            _deathColliders.Add(collider);
        }

        if (LevelController.Instance is not { } level) return;
        level.OnPlayerBikeSet -= OnPlayerBikeSet;
        level.OnPlayerBikeSet += OnPlayerBikeSet;
    }

    private void OnPlayerBikeSet()
    {
        foreach (Collider collider in _deathColliders) collider.Destroy();
        _deathColliders.Clear();
    }

    private void FindPlaceOnRoute()
    {
        if (LevelPath.Instance is not { IsInitialized: true } route) return;
        _startPos01 = route.GetClosestPathPosition(GetPoint(0f)).Percentage01;
        _endPos01 = route.GetClosestPathPosition(GetPoint(1f)).Percentage01;
    }
}
