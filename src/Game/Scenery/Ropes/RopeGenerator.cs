using System.Numerics;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Rendering.Effects;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.LevelBuilding;

namespace Korvalo.Game.Scenery.Ropes;

/// <summary>Ropes for show between pairs of places. They follow whatever moves.</summary>
public sealed class RopeGenerator : Component
{
    /// <summary>In metres. Ropes that sag less are straight.</summary>
    private const float LeastSag = 0.001f;

    public List<RopeConnection> Connections = [];

    /// <summary>Metres.</summary>
    public float Width = 0.1f;

    public Material? Material;

    /// <summary>Points of a rope that sags.</summary>
    public int Segments = 10;

    /// <summary>One for each connection, with the places of its ends when it was drawn.</summary>
    private readonly List<(LineRenderer Line, Vector3 Start, Vector3 End)> _lines = [];

    private int _segments;

    /// <summary>Makes the ropes anew, after connections or looks have changed.</summary>
    public void Refresh()
    {
        var values = new SafeNumbers(this);
        _segments = values.Keep(nameof(Segments), Segments, 2, 1000);
        float width = values.Keep(nameof(Width), Width, 0.001f, 100f);
        values.Report();

        foreach ((LineRenderer line, _, _) in _lines) line.Object.DestroyNow();
        _lines.Clear();
        for (int i = 0; i < Connections.Count; i++)
            _lines.Add((RopeLine.Add(Object, $"Rope_{i}", [], width, Material), new Vector3(float.NaN), default));
        DrawLines();
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnLateFrame() => DrawLines();

    /// <summary>Draws the ropes whose ends have moved. One that has lost an end stays as it is.</summary>
    private void DrawLines()
    {
        for (int i = 0; i < Math.Min(_lines.Count, Connections.Count); i++)
        {
            RopeConnection rope = Connections[i];
            if (!Hanging.IsThere(rope.Start) || !Hanging.IsThere(rope.End)) continue;
            (LineRenderer line, Vector3 start, Vector3 end) = _lines[i];
            if (start == rope.Start!.Position && end == rope.End!.Position) continue;
            (start, end) = (rope.Start.Position, rope.End!.Position);
            Draw(line.Points, start, end, rope.Sag);
            _lines[i] = (line, start, end);
        }
    }

    private void Draw(List<Vector3> points, Vector3 start, Vector3 end, float sag)
    {
        points.Clear();
        float depth = sag > LeastSag ? sag : 0f;
        int count = depth > 0f ? _segments : 2;
        for (int i = 0; i < count; i++)
        {
            float share = i / (count - 1f);
            float fromMiddle = 2f * share - 1f;
            points.Add(Vector3.Lerp(start, end, share) - Vector3.UnitY * ((1f - fromMiddle * fromMiddle) * depth));
        }
    }

    /// <summary>One of the ropes.</summary>
    public sealed class RopeConnection
    {
        public Transform? Start;
        public Transform? End;

        /// <summary>Metres that its middle hangs below the straight line.</summary>
        public float Sag;
    }
}
