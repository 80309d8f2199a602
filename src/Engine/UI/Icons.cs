using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI.Painting;

namespace Korvalo.Engine.UI;

/// <summary>All icons by name, from the drawings in content/ui.</summary>
public static class Icons
{
    private static readonly Lazy<Dictionary<string, Icon>> Loaded = new(Load);

    public static IEnumerable<Icon> All => Loaded.Value.Values;

    /// <summary>An icon, or none if there is none of that name.</summary>
    public static Icon? Find(ReadOnlySpan<char> name) => Loaded.Value.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out Icon? icon) ? icon : null;

    /// <exception cref="KeyNotFoundException">There is none of that name.</exception>
    public static Icon Get(string name) => Find(name) ?? throw new KeyNotFoundException($"There is no icon \"{name}\".");

    private static Dictionary<string, Icon> Load()
    {
        var icons = new Dictionary<string, Icon>(StringComparer.Ordinal);
        foreach (string path in Directory.EnumerateFiles(ContentFolder.Find("ui"), "*.svg").Order(StringComparer.Ordinal))
        {
            try
            {
                foreach (Icon icon in IconFile.Read(path)) icons[icon.Name] = icon;
            }
            catch (Exception exception) when (exception is FormatException or System.Xml.XmlException or IOException)
            {
                Log.Exception(exception, path, "Its icons are missing.");
            }
        }

        return icons;
    }
}
