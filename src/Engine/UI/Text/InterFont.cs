using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Korvalo.Engine.UI.Text;

/// <summary>
/// Takes the weights of Inter, an open typeface, out of the package that brings them. The package's library lies inside this
/// one as plain data; none of its code runs.
/// </summary>
internal static unsafe class InterFont
{
    private const string Library = "Inter";
    private const string Resource = "!AvaloniaResources";

    /// <param name="weight">As in the name of its file: "Regular" or "Bold".</param>
    public static FontFile Read(string weight)
    {
        using Stream library = typeof(InterFont).Assembly.GetManifestResourceStream(Library)!;
        using var file = new PEReader(library);
        using var resource = new BinaryReader(OpenResource(file));
        string wanted = $"/Assets/Inter-{weight}.ttf";

        // A list of names, places and sizes comes first; places count from its end.
        int listSize = resource.ReadInt32();
        resource.ReadInt32();
        for (int left = resource.ReadInt32(); left > 0; left--)
        {
            string name = resource.ReadString();
            int place = resource.ReadInt32();
            int size = resource.ReadInt32();
            if (name != wanted) continue;
            resource.BaseStream.Position = sizeof(int) + listSize + place;
            return new FontFile(resource.ReadBytes(size));
        }

        throw new InvalidDataException($"The typeface has no file {wanted}.");
    }

    private static UnmanagedMemoryStream OpenResource(PEReader file)
    {
        MetadataReader names = file.GetMetadataReader();
        foreach (ManifestResourceHandle handle in names.ManifestResources)
        {
            ManifestResource resource = names.GetManifestResource(handle);
            if (names.GetString(resource.Name) != Resource) continue;
            PEMemoryBlock block = file.GetSectionData(file.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress + (int)resource.Offset);
            return new UnmanagedMemoryStream(block.Pointer + sizeof(int), *(int*)block.Pointer);
        }

        throw new InvalidDataException($"The typeface's library has no resource {Resource}.");
    }
}
