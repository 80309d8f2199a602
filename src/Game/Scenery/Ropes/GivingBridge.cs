/*
 * Moves the colliders and the visible parts of a bridge by the depths that BridgeSprings works
 * out. Sensors on the pieces turn wheel contacts into presses, which the next physics step uses up
 * to swing the springs and put the pieces between the lowered joints. The late frame then lowers
 * meshes and lines to match, if any step since the last one moved the bridge. A second set of
 * springs follows ghosts and moves nothing; it only serves to correct their height.
 */
using System.Numerics;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Levels;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>Lets a bridge sink and swing under wheels: what they roll on, and all that is seen of it.</summary>
internal sealed class GivingBridge : Component
{
    private readonly Vector3 _start;
    /// <summary>
    /// Direction on the map divided by its length, so that a dot product gives a share of the way.
    /// For 10 m along X it is (0.1, 0, 0), and a point 5 m from the start gets 0.5.
    /// </summary>
    private readonly Vector3 _way;
    private readonly Vector3[] _joints;
    private readonly BridgeSprings _springs;

    /// <summary>How it swung under ghosts in their own rides.</summary>
    private readonly BridgeSprings _ghostSprings;

    private readonly List<BoxCollider> _pieces;
    private readonly List<(Mesh Mesh, Vector3 Origin, Vector3[] Still)> _meshes = [];
    private readonly List<(LineRenderer Line, Vector3[] Still)> _lines = [];
    private bool _isMoving;
    private bool _hasMoved;

    /// <param name="joints">Between the pieces, places in the world.</param>
    /// <param name="pieces">What wheels roll on; they lie level with the joints.</param>
    /// <param name="give">Metres in the middle.</param>
    public GivingBridge(Vector3[] joints, List<BoxCollider> pieces, float give)
    {
        (_joints, _pieces) = (joints, pieces);
        _start = joints[0];
        Vector3 way = (joints[^1] - joints[0]) with { Y = 0f };
        // The lower bound avoids dividing by zero when both ends are above each other. GetPlace
        // reads _start and _way, so both must be set before the places are worked out.
        _way = way / MathF.Max(way.LengthSquared(), 1e-6f);
        float[] places = [.. joints.Select(GetPlace)];
        (_springs, _ghostSprings) = (new BridgeSprings(places, give), new BridgeSprings(places, give));
        foreach (BoxCollider piece in pieces) piece.Object.Components.Add(new Sensor(this));
    }

    /// <summary>Takes something along that is seen.</summary>
    public void Carry(SceneObject thing)
    {
        // Copies the points as they are now, so this must be called while the bridge is at rest
        // and the thing stands in its final position.
        if (thing.Get<LineRenderer>() is { } line) _lines.Add((line, [.. line.Points]));
        if (thing.Get<MeshRenderer>()?.Mesh is { } mesh) _meshes.Add((mesh, thing.Transform.Position, [.. mesh.Vertices]));
    }

    protected override void OnPhysicsStep()
    {
        _ghostSprings.Step(PhysicsWorld.StepTime);
        bool wasMoving = _isMoving;
        _isMoving = _springs.Step(PhysicsWorld.StepTime);
        // The step in which the springs come to rest still goes through, so that the pieces get
        // their last small change too.
        if (!_isMoving && !wasMoving) return;
        _hasMoved = true;
        for (int i = 0; i < _pieces.Count; i++)
        {
            Vector3 from = _joints[i] - Vector3.UnitY * _springs.Depths[i], to = _joints[i + 1] - Vector3.UnitY * _springs.Depths[i + 1];
            HangingBridgeCreator.PutBetween(_pieces[i], from, to);
        }
    }

    protected override void OnLateFrame()
    {
        if (!_hasMoved) return;
        _hasMoved = false;
        foreach ((Mesh mesh, Vector3 origin, Vector3[] still) in _meshes)
        {
            // Starts from the resting copy each time; lowering the current vertices would add up
            // from frame to frame. Only the origin is added to find the place, so a turn or scale
            // of the object is not taken into account.
            for (int i = 0; i < still.Length; i++) mesh.Vertices[i] = Sink(still[i], origin);
            mesh.Apply();
        }

        foreach ((LineRenderer line, Vector3[] still) in _lines)
        {
            for (int i = 0; i < still.Length; i++) line.Points[i] = Sink(still[i], Vector3.Zero);
        }
    }

    private Vector3 Sink(Vector3 point, Vector3 origin) => point - Vector3.UnitY * _springs.DepthAt(GetPlace(point + origin));

    /// <summary>
    /// Height plays no part, so a wheel keeps its place while the bridge sinks below it.
    /// </summary>
    private float GetPlace(Vector3 point) => Vector3.Dot(point - _start, _way);

    /// <summary>Feels the wheels on one piece.</summary>
    private sealed class Sensor(GivingBridge bridge) : Component, IWheelListener
    {
        void IWheelListener.OnWheelCame(Collider own, Collider wheel) => Press(wheel);

        void IWheelListener.OnWheelStayed(Collider own, Collider wheel) => Press(wheel);

        float IWheelListener.GetRiseUnderGhost(Collider own, Collider wheel)
        {
            float place = bridge.GetPlace(wheel.Transform.Position);
            bridge._ghostSprings.Press(place);
            // Positive where the bridge hung lower under the ghost than it does now: 0.3 m then
            // and 0.1 m now lift it by 0.2 m. The press above shows only after the next step.
            return bridge._ghostSprings.DepthAt(place) - bridge._springs.DepthAt(place);
        }

        private void Press(Collider wheel) => bridge._springs.Press(bridge.GetPlace(wheel.Transform.Position));
    }
}
