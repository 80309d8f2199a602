using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Air;

namespace Korvalo.Forge.Levels;

/// <summary>Sky, light and fog of another look, from some place of the way on.</summary>
public sealed class OtherAir
{
    /// <summary>Metres of way in one part of its zone.</summary>
    private const float Part = 16f;

    private readonly SceneObject _look;
    private readonly float _transition;

    /// <param name="look">One of those in "templates/air".</param>
    /// <param name="from">Metres along the way.</param>
    /// <param name="transition">Seconds.</param>
    public OtherAir(LevelDraft draft, string look, float from, float transition)
    {
        _look = draft.Assets.Load<Template>($"templates/air/{look}.json").Model;
        (From, _transition) = (from, transition);
    }

    /// <summary>Metres along the way.</summary>
    public float From { get; }

    /// <summary>Colours sunlight that comes from wherever it did before.</summary>
    public void Colour(LightZone light)
    {
        if (_look.Get<LightZone>() is not { } other) return;
        (light.affectLightColor, light.lightColor, light.affectLightIntensity, light.intensity) = (true, other.lightColor, true, other.intensity);
    }

    /// <summary>Lays one zone along the way, once that is drawn.</summary>
    /// <param name="to">Metres along the way where it ends.</param>
    public void AddZone(LevelDraft draft, float to)
    {
        var light = new LightZone { affectLightAngle = false, transitionTimeInSeconds = _transition };
        Colour(light);
        SceneObject zone = draft.Add(new SceneObject("Other air") { Components = { new RigidBody { IsKinematic = true }, light } });
        if (_look.Get<LevelSky>()?.Sky is { } sky) zone.Components.Add(new SkyZone { Sky = sky, TransitionTimeInSeconds = _transition });
        if (_look.Get<FogZone>() is { } fog)
        {
            zone.Components.Add(new FogZone
            {
                fogColor = fog.fogColor, startDistance = fog.startDistance, endDistance = fog.endDistance, transitionTimeInSeconds = _transition,
                affectAmbientLight = fog.affectAmbientLight, skyColor = fog.skyColor, equatorColor = fog.equatorColor, groundColor = fog.groundColor,
            });
        }

        // It follows bends by its parts.
        int parts = draft.Route is null ? 1 : (int)MathF.Ceiling((to - From) / Part);
        float length = (to - From) / parts;
        for (int i = 0; i < parts; i++)
        {
            (Vector3 place, Vector3 size) = SunTurns.Enclose(draft, From + i * length, length);
            var part = new SceneObject("Part") { Components = { new BoxCollider { IsTrigger = true, Size = size } }, Transform = { LocalPosition = place } };
            RouteDrawing.Lay(part, draft.Route);
            zone.Children.Add(part);
        }
    }
}
