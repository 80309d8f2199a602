using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Audio;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels.Activating;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>
/// A storm that shows the next gap of the way, where it is too dark to see it: lightning strikes behind it again and again while a bike comes.
/// It takes no room itself.
/// </summary>
public sealed class Lightning : Section
{
    /// <summary>Seconds of a flash, and of the dark after it. Nobody rides a whole run-up in the dark.</summary>
    private const float Flash = 0.3f, Dark = 0.34f;

    /// <summary>Metres before the gap from which on it strikes.</summary>
    [Range(15, 80)]
    public float Notice = 40f;

    /// <summary>Metres behind the way.</summary>
    [Range(6, 60)]
    public float Away = 16f;

    /// <summary>Of the bolt, which is 26 metres tall.</summary>
    [Range(0.5, 3)]
    public float Size = 1.2f;

    /// <summary>What the way looks like where it ends, with its edge at its origin; nothing where boards lead on.</summary>
    public string End = "models/torn_end.glb";

    public override void Build(LevelDraft draft)
    {
        float start = draft.Pen.End.X;
        draft.BuildOver(() => BuildOver(draft, start));
    }

    private void BuildOver(LevelDraft draft, float start)
    {
        const float play = 0.1f, beyond = 6f, glow = 15f, reach = 34f;
        if (draft.Pits.FirstOrDefault(pit => pit.From >= start) is not { } gap) throw new InvalidDataException($"No gap follows the lightning at {start:0} m.");
        float near = draft.HeightAt(gap.From - play)!.Value, far = draft.HeightAt(gap.To + play)!.Value, middle = (gap.From + gap.To) / 2f;
        if (End.Length > 0)
        {
            draft.Place("Torn end", End, new Vector3(0f, near, gap.From));
            draft.Place("Torn end", End, new Vector3(0f, far, gap.To)).Transform.LocalRotation = Rotations.FromEuler(new Vector3(0f, 180f, 0f));
        }

        var flash = new SceneObject("flash");
        SceneObject bolt = draft.Assets.Load<Template>("models/bolt.glb").CreatePart();
        bolt.Transform.LocalPosition = new Vector3(-Away, gap.Floor, middle + 2f);
        bolt.Transform.LocalScale = new Vector3(Size);
        flash.Children.Add(bolt);
        foreach (Vector3 edge in (ReadOnlySpan<Vector3>)[new(0f, near, gap.From - 3f), new(0f, far, gap.To + 3f)])
        {
            flash.Children.Add(new SceneObject("light")
            {
                Components = { new Lamp { Colour = Colour.FromHex("#DDE6FF"), Intensity = 19f, Reach = reach } },
                Transform = { LocalPosition = edge + new Vector3(glow * 0.6f, glow, 0f) },
            });
        }

        var storm = new SceneObject("Storm")
        {
            Components = { new ActivateObjectTimer { ActiveObjects = [flash], TimeOn = Flash, TimeOff = Dark } },
            Children = { flash },
        };
        draft.Add(storm);

        SceneObject sensor = Clockwork.AddSensor(draft, "Lightning", new Vector2(gap.From, near), gap.To + beyond, Notice);
        sensor.Components.Add(new ActivateObject { ActiveObject = storm, DeactivateAfterExiting = true });
        sensor.Components.Add(new DEPRECATED_SimpleSFX
        {
            layerMask = LayerMask.Of(Layers.Bike), clip = draft.Assets.Load<SoundClip>("sounds/props/thunder.ogg"), maxDistance = 120f, onlyOnce = true,
        });
    }
}
