using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Korvalo.Engine.Maths;

namespace Korvalo.Engine.UI.Painting;

/// <summary>
/// Reads drawings of icons: an SVG file of symbols, each of them filled paths of lines and quadratic curves.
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
        var builder = new OutlineBuilder();
        int at = 0;
        while (at < path.Length)
        {
            char command = path[at++];
            if (command == 'Z') continue;
            if (command is not ('M' or 'L' or 'Q')) throw new FormatException($"Icon {icon}: \"{command}\" in a path; only M, L, Q and Z are read.");

            int end = path.AsSpan(at).IndexOfAny("MLQZ");
            float[] numbers = [.. (end < 0 ? path[at..] : path.Substring(at, end)).Split(' ').Select(ReadNumber)];
            var point = new Vector2(numbers[^2], foot - numbers[^1]);
            if (command == 'M') builder.MoveTo(point);
            else if (command == 'L') builder.LineTo(point);
            else builder.CurveTo(new Vector2(numbers[0], foot - numbers[1]), point);
            if (end < 0) break;
            at += end;
        }

        return builder.Build(isEvenOdd: true);
    }

    private static float ReadNumber(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
