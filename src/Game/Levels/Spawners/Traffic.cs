using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Maths;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Levels.Spawners;

/// <summary>Things that pass along a way, one after the other and again and again, with a few copies of some templates.</summary>
internal sealed class Traffic
{
    private readonly SceneObject _parent;
    private readonly Template[] _templates;
    private readonly float _length;
    private readonly Action<SceneObject, float> _place;
    private readonly Queue<SceneObject> _idle = [];
    private readonly List<(SceneObject Thing, float Distance, bool IsExtra)> _moving = [];

    /// <param name="place">Puts a thing where it belongs after so many metres.</param>
    public Traffic(SceneObject parent, Template[] templates, int count, float length, Action<SceneObject, float> place)
    {
        (_parent, _templates, _length, _place) = (parent, templates, length, place);
        for (int i = 0; i < count; i++) _idle.Enqueue(Create(isActive: false));
    }

    /// <summary>Metres that the largest of some templates takes on the ground.</summary>
    public static float Measure(Template[] templates) => templates.Max(static template => Measure(template.Model));

    /// <summary>Sends off whoever has waited longest. While all are on their way, nobody.</summary>
    /// <param name="distance">Metres that it has gone already.</param>
    public void Send(float distance)
    {
        if (!_idle.TryDequeue(out SceneObject? thing) || !thing.IsAlive()) return;
        _place(thing, distance);
        thing.IsActiveItself = true;
        _moving.Add((thing, distance, IsExtra: false));
    }

    /// <summary>Puts one more on the way, which won't come again.</summary>
    public void Add(float distance)
    {
        SceneObject thing = Create(isActive: true);
        _place(thing, distance);
        _moving.Add((thing, distance, IsExtra: true));
    }

    public void Move(float metres)
    {
        for (int i = _moving.Count - 1; i >= 0; i--)
        {
            (SceneObject thing, float distance, bool isExtra) = _moving[i];
            distance += metres;
            if (thing.IsAlive() && distance < _length)
            {
                _place(thing, distance);
                _moving[i] = (thing, distance, isExtra);
                continue;
            }

            _moving.RemoveAt(i);
            if (!thing.IsAlive()) continue;
            if (isExtra)
            {
                thing.Destroy();
                continue;
            }

            thing.IsActiveItself = false;
            _idle.Enqueue(thing);
        }
    }

    /// <summary>Takes everything away.</summary>
    public void Clear()
    {
        foreach (SceneObject thing in _idle.Concat(_moving.Select(static moving => moving.Thing))) thing.Destroy();
        _idle.Clear();
        _moving.Clear();
    }

    private static float Measure(SceneObject model)
    {
        // A template that stands nowhere has no place in the world, so its parts are added up by their own.
        Bounds whole = Bounds.Empty;
        foreach (MeshDrawable part in model.GetAllInChildren<MeshDrawable>(includeInactive: true))
        {
            if (part.Mesh is { } mesh) whole = whole.Include(mesh.Bounds.Through(part.Transform.LocalToWorld));
        }

        if (whole.IsEmpty)
        {
            foreach (Collider solid in model.GetAllInChildren<Collider>(includeInactive: true))
            {
                if (solid.IsTrigger) continue;
                foreach (Vector3 side in (ReadOnlySpan<Vector3>)[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
                    whole = whole.Include(solid.GetFarthestPoint(side));
            }
        }

        return whole.IsEmpty ? 0f : MathF.Max(whole.Size.X, whole.Size.Z);
    }

    private SceneObject Create(bool isActive)
    {
        SceneObject thing = _templates[RandomSource.Shared.Whole(0, _templates.Length)].Instantiate(_parent, isActive);
        thing.IsGenerated = true;
        return thing;
    }
}
