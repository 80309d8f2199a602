using System.ComponentModel.DataAnnotations;
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Ice that hangs over the way: nobody flies through here. It takes no room on the way itself.</summary>
public sealed class Icicles : Section
{
    /// <summary>Metres ahead of the section before it.</summary>
    [Range(-100, 100)]
    public float Ahead;

    /// <summary>Metres between them and the way there. Riders need 2.2.</summary>
    [Range(2, 8)]
    public float Room = 2.6f;

    /// <summary>What hangs there, from its origin up.</summary>
    public string Model = "models/icicles.glb";

    public override void Build(LevelDraft draft)
    {
        var place = new Vector3(0f, draft.Pen.End.Y + Room, draft.Pen.End.X + Ahead);
        SceneObject ice = draft.Place("Icicles", Model, place);
        ice.Tag = Tags.Deadly;
        var box = new BoxCollider { Centre = new Vector3(0f, 0.8f, 0f), Size = new Vector3(3.4f, 1.2f, 0.7f) };
        ice.Components.Add(box);

        // Deadly for the bike as well, as soon as its front wheel is there: it would bump against them otherwise, and drop unharmed.
        ice.Components.Add(new BoxCollider { IsTrigger = true, Centre = box.Centre, Size = box.Size with { Z = 2.1f } });
        draft.Reserve(place.Z - 2f, place.Z + 2f);
    }
}
