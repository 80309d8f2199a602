/*
 * Cuts a ride into stretches of up to 60 m along z and stacks them as rows of one SVG picture.
 * Write picks the frames of a stretch, lets a FilmStripRow draw them in coordinates of its own,
 * and moves the result down below the rows before it. The size of the picture is known only after
 * the last row, so the head is written at the end.
 */
using System.Globalization;
using System.Text;

namespace Korvalo.Forge.Rides;

/// <summary>Draws a ride from the side, in rows like the lines of a comic: the track, and the bike at even intervals.</summary>
public static class FilmStrip
{
    private const float RowLength = 60f;
    private const float Margin = 2f;

    public static void Write(string file, TrialRide ride, float interval) =>
        Write(file, ride.Frames, [.. ride.Scenery.Select(static track => new SceneryLine(track.Points, SceneryLine.Ground))], interval);

    /// <param name="interval">Seconds between two pictures of the bike.</param>
    public static void Write(string file, IReadOnlyList<Frame> ridden, IReadOnlyList<SceneryLine> scenery, float interval)
    {
        // Without frames there is no range to draw, and no file is written.
        if (ridden.Count == 0) return;

        float start = ridden.Min(static frame => frame.Position.Z) - Margin;
        float end = ridden.Max(static frame => frame.Position.Z) + Margin;
        // Frames from z 8 to 150 span 6 to 152 with margins, which makes three rows, the last 26 m
        // long.
        int rowCount = (int)MathF.Ceiling((end - start) / RowLength);

        var rows = new StringBuilder();
        float top = 0f, width = 0f;
        for (int i = 0; i < rowCount; i++)
        {
            float left = start + i * RowLength, right = MathF.Min(left + RowLength, end);
            Frame[] frames = [.. ridden.Where(frame => frame.Position.Z >= left && frame.Position.Z < right)];
            // A stretch that no frame falls into takes up no height.
            if (frames.Length == 0) continue;

            var row = new FilmStripRow(left, right, frames, scenery, interval);
            rows.AppendLine(CultureInfo.InvariantCulture, $"<g transform='translate(0 {top:F0})'>\n{row.Drawing}</g>");
            top += row.Height + 4f;
            width = MathF.Max(width, row.Width);
        }

        File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"""
            <svg xmlns='http://www.w3.org/2000/svg' width='{width:F0}' height='{top:F0}'
                fill='none' stroke-linecap='round' stroke-linejoin='round'>
            <rect width='100%' height='100%' fill='#f4efe6'/>
            {rows}</svg>

            """));
    }
}
