using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Models;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Data;
using Korvalo.Game.Levels.Platforms;
using Korvalo.Game.Scenery.Colours;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>A hollow full of mud, sand, water or snow, which brakes: a run-up is spent here.</summary>
public sealed class Soft : Section
{
    /// <summary>Metres of one piece of what is in it.</summary>
    private const float Piece = 4f;

    /// <summary>Metres of each of its banks, and from them down to where wheels roll.</summary>
    private const float Bank = 2f, Depth = 0.34f;

    /// <summary>Metres.</summary>
    [Range(4, 80)]
    public float Length = 12f;

    public SoftGround Ground;

    /// <summary>What fills it, while it brakes as that ground does: pieces that go 4 m ahead from their origin, as "models/suds.glb". None means what is usual there.</summary>
    public string Filling = "";

    /// <summary>Its colours, as "data/colours/soft_tea.json"; none means those of the ground, or of the filling.</summary>
    public string Colours = "";

    /// <summary>Who is in it, and jumps up when a bike comes. None means whoever likes that ground.</summary>
    public string Model = "";

    public override void Build(LevelDraft draft)
    {
        const float surface = 0.2f;
        int pieces = Math.Max(1, (int)MathF.Round(Length / Piece));
        float length = pieces * Piece;
        draft.Pen.Straight(1f).Rise(Bank, -Depth);
        Vector2 start = draft.Pen.End;
        draft.Pen.Straight(length).Rise(Bank, Depth).Straight(2f);
        (float share, Theme dust, string filling, string bather, string voice) = Ground switch
        {
            SoftGround.Sand => (0.5f, Theme.Dunes, "drift", "meerkat", "squeak"),
            SoftGround.Water => (0.45f, Theme.Tundra, "ford", "rubber_duck", "squeak"),
            SoftGround.Snow => (0.45f, Theme.Tundra, "drift", "penguin", "penguin"),
            _ => (0.36f, Theme.Swamp, "mire", "pig", "pig"),
        };
        Footing.AddSlow(draft, $"{Ground}", start, length, share, isDry: Ground != SoftGround.Water);
        Footing.AddDust(draft, dust, start.X, start.X + length);

        string colours = Colours.Length > 0 || Filling.Length > 0 ? Colours : $"data/colours/soft_{$"{Ground}".ToLowerInvariant()}.json";

        // What fills it reaches up to its banks, where it ends in them.
        float stretch = (length + 1.4f) / length;
        for (int i = 0; i < pieces; i++)
        {
            SceneObject part = draft.Place("Soft ground", Filling.Length > 0 ? Filling : $"models/{filling}.glb", new Vector3(0f, start.Y + surface, start.X - 0.7f + i * Piece * stretch));
            part.Transform.LocalScale = new Vector3(1f, 1f, stretch);
            if (colours.Length > 0) part.Components.Add(new Painted { Colours = draft.Assets.Load<ColourScheme>(colours) });
        }

        AddBather(draft, Model.Length > 0 ? Model : $"models/{bather}.glb", $"sounds/props/{voice}.ogg", new Vector3(-1.15f, start.Y + surface, start.X + length * 0.62f));
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 40f);

    private void AddBather(LevelDraft draft, string model, string voice, Vector3 place)
    {
        SceneObject bather = draft.Place("Bather", model, place);
        bather.Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 60f, 0f));
        SceneObject up = draft.Add(new SceneObject("Bather's leap") { Transform = { LocalPosition = place + new Vector3(-0.3f, 0.8f, 0f), LocalRotation = Rotations.FromEuler(new Vector3(-25f, 20f, 0f)) } });
        draft.Add(new SceneObject("Fright")
        {
            Components =
            {
                new BoxCollider { IsTrigger = true, Size = new Vector3(4f, 6f, 4f) },
                new MovingPlatform
                {
                    StartTransform = bather.Transform, EndTransform = up.Transform, TimePeriod = 0.3f, ReverseAfterExiting = true,
                    Easing = Easing.EaseOutQuad, EasingBackward = Easing.EaseInQuad, StartClip = draft.Assets.Load<SoundClip>(voice),
                },
            },
            Transform = { LocalPosition = new Vector3(0f, place.Y + 2f, place.Z - 1f) },
        });
    }
}
