/*
 * Draws one stretch of a ride as SVG elements, seen from the side with z to the right and y
 * upwards. The constructor does all the drawing: it fixes the scale and the edges, then adds
 * scenery, metre numbers and bikes, later ones on top. X and Y turn metres into pixels for every
 * shape and depend on _left, _top and Height, so these must be set before anything is drawn.
 */
using System.Globalization;
using System.Numerics;
using System.Text;

namespace Korvalo.Forge.Rides;

/// <summary>One row of a film strip.</summary>
public sealed class FilmStripRow
{
    private const float PixelsPerMetre = 26f;
    private const float Margin = 1.5f;
    private const float MetresBetweenNumbers = 10f;
    private const float WheelRadius = 0.33f;

    /// <summary>
    /// Metres from the bike's position, x forwards and y upwards, as for the shapes and points
    /// below; InWorld turns them with the bike.
    /// </summary>
    private static readonly Vector2[] FrameShape =
        [new(-0.75f, 0.25f), new(-0.1f, 0.3f), new(0.35f, 0.35f), new(0.45f, 0.1f), new(0f, -0.2f), new(-0.3f, 0f), new(-0.75f, 0.25f)];

    private static readonly Vector2[] RiderShape =
        [new(0.05f, -0.1f), new(0.2f, 0.25f), new(-0.2f, 0.35f), new(0.02f, 0.8f), new(0.4f, 0.45f)];
    private static readonly Vector2 Head = new(0.08f, 0.98f);
    private static readonly Vector2 Fork = new(0.42f, 0.42f);
    private static readonly Vector2 SwingArm = new(-0.1f, -0.1f);

    private readonly StringBuilder _svg = new();
    private readonly float _left;
    private readonly float _top;

    public FilmStripRow(float left, float right, Frame[] frames, IEnumerable<SceneryLine> scenery, float interval)
    {
        _left = left;
        _top = frames.Max(frame => frame.Position.Y) + Margin;
        Width = (right - left) * PixelsPerMetre;
        // A bike between 0.8 and 1.8 m high gives a top of 3.3 m and a height of (3.3 - 0.8 + 1.5)
        // * 26 = 104 pixels.
        Height = (_top - frames.Min(frame => frame.Position.Y) + Margin) * PixelsPerMetre;

        foreach (SceneryLine line in scenery)
        {
            // Points up to 5 m outside are kept, so that the line runs on past the edges of the
            // row.
            Line(line.Points.Where(point => point.X > left - 5f && point.X < right + 5f), line.Colour, 3f);
        }

        WriteMetres(left, right);
        float next = 0f;
        foreach (Frame frame in frames)
        {
            if (frame.Time < next) continue;
            // The millisecond taken off makes up for rounding: with an interval of 0.1 s, a frame
            // at 0.5999 s still follows one at 0.5 s instead of being passed over. As next starts
            // at 0, a row begins with a bike at its first frame.
            next = frame.Time + interval - 0.001f;
            Draw(frame);
        }
    }

    public float Width { get; }
    public float Height { get; }
    public string Drawing => _svg.ToString();

    private void Draw(Frame frame)
    {
        Vector2 front = new(frame.FrontWheel.Z, frame.FrontWheel.Y), rear = new(frame.RearWheel.Z, frame.RearWheel.Y);
        Circle(front, WheelRadius, "#222", 2.5f);
        Circle(rear, WheelRadius, "#222", 2.5f);
        Line([InWorld(frame, Fork), front], "#777", 2f);
        Line([InWorld(frame, SwingArm), rear], "#777", 2f);
        Line(FrameShape.Select(point => InWorld(frame, point)), "#d2452f", 3f);
        Line(RiderShape.Select(point => InWorld(frame, point)), "#2a5d8f", 3.5f);
        Circle(InWorld(frame, Head), 0.14f, "#2a5d8f", 3f);
    }

    private void Line(IEnumerable<Vector2> points, string colour, float thickness)
    {
        // The points are gone through twice, here and below, so they must come from a source that
        // can be read again.
        if (!points.Any()) return;
        // The invariant culture keeps the decimal point; a decimal comma would run into the one
        // between x and y.
        string path = string.Join(' ', points.Select(point => string.Create(CultureInfo.InvariantCulture, $"{X(point):F1},{Y(point):F1}")));
        _svg.AppendLine(CultureInfo.InvariantCulture, $"<polyline points='{path}' stroke='{colour}' stroke-width='{thickness}'/>");
    }

    private void Circle(Vector2 centre, float radius, string colour, float thickness) => _svg.AppendLine(CultureInfo.InvariantCulture,
        $"<circle cx='{X(centre):F1}' cy='{Y(centre):F1}' r='{radius * PixelsPerMetre:F1}' stroke='{colour}' stroke-width='{thickness}'/>");

    private float X(Vector2 point) => (point.X - _left) * PixelsPerMetre;

    /// <summary>What reaches beyond the row ends at its edge.</summary>
    private float Y(Vector2 point) => Math.Clamp((_top - point.Y) * PixelsPerMetre, 0f, Height);

    private void WriteMetres(float left, float right)
    {
        // Starts at the first multiple of ten within the row: from 6 to 66 m it writes 10 to 60. A
        // number right at the end is left to the next row.
        for (float metres = MathF.Ceiling(left / MetresBetweenNumbers) * MetresBetweenNumbers; metres < right; metres += MetresBetweenNumbers)
        {
            _svg.AppendLine(CultureInfo.InvariantCulture,
                $"<text x='{X(new Vector2(metres, 0f)):F0}' y='14' font-family='sans-serif' font-size='14' fill='#8a7d70' stroke='none'>{metres:F0}</text>");
        }
    }

    private static Vector2 InWorld(Frame frame, Vector2 point)
    {
        // The shape's x becomes z before the turn, and the world's x is dropped after it, so a
        // bike that turns aside looks shorter.
        Vector3 place = frame.Position + Vector3.Transform(new Vector3(0f, point.Y, point.X), frame.Rotation);
        return new Vector2(place.Z, place.Y);
    }
}
