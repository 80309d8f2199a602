using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>Containers as high steps, with room to ride on each.</summary>
public sealed class Containers : Section
{
    /// <summary>Metres that each stands above the ground, from the first to the last.</summary>
    public List<float> Heights = [0.6f, 1.2f, 0.6f];

    /// <summary>Anything as large as a container, standing on its origin, as "models/roofs.glb".</summary>
    public string Model = "models/container.glb";

    public override void Build(LevelDraft draft)
    {
        const float length = 6.1f, tall = 2.59f, width = 2.46f;
        Vector2 start = draft.Pen.Straight(3f).End;
        for (int i = 0; i < Heights.Count; i++)
        {
            var place = new Vector3(0f, start.Y + Heights[i] - tall, start.X + (i + 0.5f) * length);
            SceneObject container = draft.Place("Container", Model, place);
            container.Layer = Layers.Terrain;
            container.Components.Add(new BoxCollider { Centre = new Vector3(0f, tall / 2f, 0f), Size = new Vector3(width, tall, length) });
        }

        draft.Reserve(start.X, start.X + Heights.Count * length);
        draft.Pen.Straight(Heights.Count * length + 8f);
    }

    public override float GetEndSpeed(float speed, float length) => MathF.Min(speed, 30f);
}
