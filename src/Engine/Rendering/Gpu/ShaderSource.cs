using System.Text;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>Reads shader files and puts the parts that they include in their places, each once.</summary>
public sealed class ShaderSource(string folder)
{
    private const string Include = "#include \"";

    /// <summary>The whole text of a shader, or null if there is no file of that name.</summary>
    public string? Read(string name)
    {
        string path = Path.Combine(folder, name + ".glsl");
        if (!File.Exists(path)) return null;
        var text = new StringBuilder();
        Append(text, path, []);
        return text.ToString();
    }

    private static void Append(StringBuilder text, string path, HashSet<string> included)
    {
        if (!included.Add(Path.GetFullPath(path))) return;
        foreach (string line in File.ReadLines(path))
        {
            if (line.StartsWith(Include, StringComparison.Ordinal))
            {
                string part = line[Include.Length..].TrimEnd().TrimEnd('"');
                Append(text, Path.Combine(Path.GetDirectoryName(path)!, part), included);
            }
            else
            {
                text.Append(line).Append('\n');
            }
        }
    }
}
