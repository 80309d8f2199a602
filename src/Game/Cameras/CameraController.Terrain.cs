using System.Numerics;
using Korvalo.Engine.Cameras;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;
using Korvalo.Game.Terrain;

namespace Korvalo.Game.Cameras;

/// <content>Keeps out of the hills.</content>
public sealed partial class CameraController
{
    /// <summary>Metres above the ground that the real camera keeps.</summary>
    private const float TERRAIN_CAM_MIN_HEIGHT = 1f;

    /// <summary>How quickly it comes down again behind a hill; higher is quicker.</summary>
    private const float TERRAIN_CAM_LOWER_SHARPNESS = 5f;

    /// <summary>Metres above the camera from where the ground is looked for when the camera is below it.</summary>
    private const float SecondLook = 20f;

    private bool _forceCameraAboveTerrain;
    private float _forceAboveTerrainAmount;
    private float _forceAboveTerrainSpeed;
    private float _offsetDeltaY;
    private float _currentDampingY;
    private bool _isCustomDampingSet;
    private MeshGenerator? _terrainGenerator;
    private float _terrainCamDirectYOffset;

    /// <summary>Lets the bike's camera rise above land that would hide the bike.</summary>
    /// <param name="forceAboveTerrainAmount">Metres to keep above it.</param>
    /// <param name="forceAboveTerrainSpeed">How quickly the camera's upward lag changes, per second.</param>
    public void SetFroceCameraAboveTerrain(float forceAboveTerrainAmount, float forceAboveTerrainSpeed)
    {
        _forceAboveTerrainAmount = forceAboveTerrainAmount;
        _forceAboveTerrainSpeed = forceAboveTerrainSpeed;
        _forceCameraAboveTerrain = true;
    }

    private void FindTerrain()
    {
        _terrainGenerator = World.Scenes.GetAll<MeshGenerator>().Find(static surface => surface.generatorType == MeshGenerator.GeneratorType.Terrain);
        _terrainCamDirectYOffset = 0f;
    }

    private void UpdateForceAboveTerrain()
    {
        if (!_forceCameraAboveTerrain || BikeCam is not { Body: FollowBody body } bikeCam) return;
        _offsetDeltaY = 0f;
        float step = _forceAboveTerrainSpeed * World.Clock.FrameTime;
        if (FindLift(bikeCam.Transform.Position) is { } lift)
        {
            _offsetDeltaY = lift;
            _currentDampingY = Numbers.MoveTowards(_currentDampingY, 0f, step);
            _isCustomDampingSet = true;
        }
        else if (_isCustomDampingSet)
        {
            float usual = _dampings?.Follow.Y ?? 0f;
            _currentDampingY = Numbers.MoveTowards(_currentDampingY, usual, step);
            _isCustomDampingSet = MathF.Abs(_currentDampingY - usual) >= 0.001f;
        }
        else
        {
            return;
        }

        body.Damping.Y = _currentDampingY;
    }

    private float? FindLift(Vector3 camera)
    {
        if (Look(camera, _forceAboveTerrainAmount, out float distance)) return _forceAboveTerrainAmount - distance;
        float farther = _forceAboveTerrainAmount + SecondLook;
        return Look(camera + new Vector3(0f, SecondLook, 0f), farther, out distance) ? farther - distance : null;
    }

    private bool Look(Vector3 from, float reach, out float distance)
    {
        bool isHit = World.Physics.RayCast(from, -Vector3.UnitY, reach, out RayHit hit, 1 << Layers.Terrain);
        distance = hit.Distance;
        return isHit;
    }

    /// <summary>Lifts the real camera, wherever the virtual ones have put it.</summary>
    private void KeepAboveTerrain()
    {
        if (_terrainGenerator.OrNull() is not { } terrain) return;
        float ground = terrain.GetTerrainHeightAtWorld(Transform.Position);
        if (ground <= float.MinValue)
        {
            _terrainCamDirectYOffset = 0f;
            return;
        }

        float needed = ground + TERRAIN_CAM_MIN_HEIGHT - Transform.Position.Y;
        if (needed > 0f)
        {
            _terrainCamDirectYOffset = MathF.Max(_terrainCamDirectYOffset, needed);
        }
        else
        {
            _terrainCamDirectYOffset -= _terrainCamDirectYOffset * ShareAfter(TERRAIN_CAM_LOWER_SHARPNESS, World.Clock.FrameTime);
            if (_terrainCamDirectYOffset < 0.01f) _terrainCamDirectYOffset = 0f;
        }

        if (_terrainCamDirectYOffset > 0f) Transform.Position += new Vector3(0f, _terrainCamDirectYOffset, 0f);
    }
}
