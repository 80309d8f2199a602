using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Security;
using System.Text;
using Korvalo.Forge.Levels.Sections;

namespace Korvalo.Forge.Sheets;

/// <summary>Draws a ride as rows of pictures, each above the sections that were ridden until the next one.</summary>
internal static class LevelSheet
{
    public const int PictureWidth = 320;
    public const int PictureHeight = 180;
    private const int Columns = 6;
    private const int Gap = 8;
    private const int LineHeight = 14;
    private const int MostLines = 6;
    private const int LettersOfLine = 54;

    public static void Write(string file, Review review)
    {
        (IReadOnlyList<Snapshot> pictures, IReadOnlyList<Doubt> doubts) = (review.Pictures, review.Doubts);
        const int cellWidth = PictureWidth + Gap, cellHeight = PictureHeight + MostLines * LineHeight + Gap;
        int top = (doubts.Count + 2) * LineHeight + Gap, rows = (pictures.Count + Columns - 1) / Columns;
        var cells = new StringBuilder();
        Write(cells, Gap, LineHeight + Gap / 2, review.Title, "#222");
        for (int i = 0; i < doubts.Count; i++) Write(cells, Gap, (i + 2) * LineHeight + Gap / 2, $"{doubts[i]}", "#b3261e");
        for (int i = 0; i < pictures.Count; i++)
        {
            Snapshot picture = pictures[i];
            (int x, int y) = (Gap + i % Columns * cellWidth, top + i / Columns * cellHeight);
            float next = i + 1 < pictures.Count ? pictures[i + 1].Z : float.PositiveInfinity;
            cells.AppendLine(CultureInfo.InvariantCulture,
                $"<image x='{x}' y='{y}' width='{PictureWidth}' height='{PictureHeight}' href='data:image/jpeg;base64,{Convert.ToBase64String(picture.Jpeg)}'/>");
            bool isDoubted = doubts.Any(doubt => doubt.From < next && doubt.To >= picture.Z);
            string[] lines =
            [
                $"{picture.Time:F0} s, {picture.Z:F0} m, {picture.Speed:F0} km/h",
                .. review.Stretches.Where(stretch => stretch.From < next && stretch.To >= picture.Z && stretch.Section is not Checkpoint).Select(static stretch => Describe(stretch.Section)),
            ];
            for (int line = 0; line < Math.Min(lines.Length, MostLines); line++)
                Write(cells, x, y + PictureHeight + (line + 1) * LineHeight, lines[line], line == 0 && isDoubted ? "#b3261e" : "#444");
        }

        File.WriteAllText(file, $"""
            <svg xmlns='http://www.w3.org/2000/svg' width='{Columns * cellWidth + Gap}' height='{top + rows * cellHeight}' font-family='sans-serif' font-size='12'>
            <rect width='100%' height='100%' fill='#f4efe6'/>
            {cells}</svg>

            """);
    }

    private static void Write(StringBuilder cells, int x, int y, string text, string colour) =>
        cells.AppendLine(CultureInfo.InvariantCulture, $"<text x='{x}' y='{y}' fill='{colour}'>{SecurityElement.Escape(text)}</text>");

    /// <summary>Its kind, with the parameters that differ from the usual ones.</summary>
    private static string Describe(Section section)
    {
        object usual = Activator.CreateInstance(section.GetType())!;
        IEnumerable<string> parameters =
            from field in section.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
            let value = field.GetValue(section)
            where !Equals(value, field.GetValue(usual))
            select $"{char.ToLowerInvariant(field.Name[0])}{field.Name[1..]} {Describe(value)}";
        string text = $"{section.GetType().Name} {string.Join(", ", parameters)}".TrimEnd();
        return text.Length > LettersOfLine ? text[..LettersOfLine] : text;
    }

    /// <summary>Of paths only the name, of lists all that is in them.</summary>
    private static string Describe(object? value) => value switch
    {
        string text => text.Contains('/', StringComparison.Ordinal) ? Path.GetFileNameWithoutExtension(text) : text,
        IEnumerable list => string.Join(' ', list.Cast<object>().Select(Describe)),
        _ => $"{value}",
    };
}
