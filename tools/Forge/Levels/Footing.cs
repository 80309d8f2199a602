using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels;

/// <summary>What wheels feel and raise where the way isn't made of the land itself.</summary>
internal static class Footing
{
    /// <summary>Lays ground onto the way that slows bikes down.</summary>
    /// <param name="start">X along z, Y up.</param>
    /// <param name="share">Of their full strength and speed, which they keep.</param>
    /// <param name="isDry">Wheels don't splash in it.</param>
    public static void AddSlow(LevelDraft draft, string name, Vector2 start, float length, float share, bool isDry)
    {
        const float thickness = 0.3f, lift = 0.02f;
        draft.Add(new SceneObject(name)
        {
            Tag = Tags.Water,
            Layer = Layers.Terrain,
            Components =
            {
                new BoxCollider { Size = new Vector3(3.6f, thickness, length) },
                new CustomGround { OverrideWaterSlowDown = true, OverridedWaterSlowDownEffect = share, IsDry = isDry },
            },
            Transform = { LocalPosition = new Vector3(0f, start.Y + lift - thickness / 2f, start.X + length / 2f) },
        });
    }

    /// <summary>Lets wheels raise the dust of another land on a stretch of the way.</summary>
    public static void AddDust(LevelDraft draft, Theme theme, float from, float to)
    {
        AddDust(draft, theme, from);
        AddDust(draft, draft.Land.Dust, to);
    }

    /// <summary>The same from one place on, until another bike comes.</summary>
    public static void AddDust(LevelDraft draft, Theme theme, float from) => draft.Add(new SceneObject("Other dust")
    {
        Components =
        {
            new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 14f, 1f) },
            new Triggerable { triggerOnlyOnce = false },
            new Trigger_OverrideWheelDust { overrideTheme = theme },
        },
        Transform = { LocalPosition = new Vector3(0f, (draft.HeightAt(from) ?? draft.Pen.End.Y) + 2f, from) },
    });
}
