using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// Reads drawings of icons: an SVG file of symbols, each of them filled paths between straight lines.
/// "currentColor" is the colour that the icon is painted in; a gradient runs from the path's top to its foot.
/// </summary>
internal static class IconFile
{
    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";

    /// <exception cref="FormatException">The message names the icon at fault.</exception>
    public static IEnumerable<Icon> Read(string path)
    {
        XElement drawing = XDocument.Load(path).Root!;
        Dictionary<string, XElement> gradients = drawing.Descendants(Svg + "linearGradient").ToDictionary(gradient => $"url(#{gradient.Attribute("id")!.Value})");
        foreach (XElement symbol in drawing.Descendants(Svg + "symbol"))
        {
            string name = symbol.Attribute("id")?.Value ?? throw new FormatException("An icon has no id.");
            float[] box = [.. symbol.Attribute("viewBox")!.Value.Split(' ').Select(ReadNumber)];
            IconPart[] parts = [.. symbol.Elements(Svg + "path").Select(each => ReadPart(name, each, box[1] + box[3], gradients))];
            yield return new Icon(name, new Rectangle(box[0], 0f, box[2], box[3]), parts);
        }
    }

    /// <param name="foot">Where the drawing ends below: heights count from there upwards.</param>
    private static IconPart ReadPart(string icon, XElement path, float foot, Dictionary<string, XElement> gradients)
    {
        string fill = path.Attribute("fill")?.Value ?? "#000000";
        Outline outline = ReadOutline(icon, path.Attribute("d")!.Value, foot);
        if (fill == "currentColor") return new IconPart(outline, null, null);
        if (!gradients.TryGetValue(fill, out XElement? gradient)) return new IconPart(outline, Colour.FromHex(fill), Colour.FromHex(fill));

        Colour[] stops = [.. gradient.Elements(Svg + "stop").Select(stop => Colour.FromHex(stop.Attribute("stop-color")!.Value))];
        return new IconPart(outline, stops[0], stops[^1]);
    }

    private static Outline ReadOutline(string icon, string path, float foot)
    {
        var contours = new List<List<Vector2>>();
        int at = 0;
        while (at < path.Length)
        {
            char command = path[at++];
            if (command == 'Z') continue;
            if (command is not ('M' or 'L')) throw new FormatException($"Icon {icon}: \"{command}\" in a path; only M, L and Z are read.");
            if (command == 'M') contours.Add([]);

            int end = path.AsSpan(at).IndexOfAny("MLZ");
            ReadOnlySpan<char> numbers = end < 0 ? path.AsSpan(at) : path.AsSpan(at, end);
            int cut = numbers.IndexOf(' ');
            contours[^1].Add(new Vector2(ReadNumber(numbers[..cut].ToString()), foot - ReadNumber(numbers[(cut + 1)..].ToString())));
            at += numbers.Length;
        }

        return Build(contours);
    }

    /// <summary>Contours inside others are holes: they run the other way around.</summary>
    private static Outline Build(List<List<Vector2>> contours)
    {
        var builder = new OutlineBuilder();
        foreach (List<Vector2> contour in contours)
        {
            bool isHole = contours.Count(other => other != contour && Contains(other, contour[0])) % 2 == 1;
            if (AreaOf(contour) < 0f != isHole) contour.Reverse();
            builder.MoveTo(contour[0]);
            for (int i = 1; i < contour.Count; i++) builder.LineTo(contour[i]);
            builder.Close();
        }

        return builder.Build();
    }

    private static float AreaOf(List<Vector2> contour)
    {
        float sum = 0f;
        for (int i = 0; i < contour.Count; i++)
        {
            Vector2 next = contour[(i + 1) % contour.Count];
            sum += contour[i].X * next.Y - next.X * contour[i].Y;
        }

        return sum * 0.5f;
    }

    private static bool Contains(List<Vector2> contour, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0; i < contour.Count; i++)
        {
            Vector2 from = contour[i];
            Vector2 to = contour[(i + 1) % contour.Count];
            if (from.Y > point.Y == to.Y > point.Y) continue;
            if (point.X < from.X + (point.Y - from.Y) * (to.X - from.X) / (to.Y - from.Y)) isInside = !isInside;
        }

        return isInside;
    }

    private static float ReadNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
