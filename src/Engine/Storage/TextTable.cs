using System.Formats.Nrbf;
using System.Runtime.Serialization;
using System.Text;

namespace Korvalo.Engine.Storage;

/// <summary>
/// One object whose members are lists of texts, as a binary file in the format MS-NRBF.
/// Reading it makes no objects but texts, whatever the file names.
/// </summary>
/// <param name="Type">The name of the object's type, as it stands in the file.</param>
/// <param name="Members">In the order of the file. A list can be missing, and so can single texts.</param>
public sealed record TextTable(string Type, IReadOnlyList<(string Name, IReadOnlyList<string?>? Texts)> Members)
{
    private const int ObjectId = 1;
    private const int LibraryId = 2;
    private const int FirstMemberId = 3;

    /// <summary>The texts of a member; none if the file holds no list there.</summary>
    public IReadOnlyList<string?>? this[string member] => Members.FirstOrDefault(each => each.Name == member).Texts;

    /// <summary>Reads a table with these members. Anything else throws a <see cref="SerializationException"/>.</summary>
    public static TextTable Read(Stream stream, params ReadOnlySpan<string> members)
    {
        try
        {
            if (NrbfDecoder.Decode(stream) is not ClassRecord record) throw new SerializationException("The file holds no object.");
            var read = new List<(string, IReadOnlyList<string?>?)>();
            foreach (string member in members) read.Add((member, ReadTexts(record, member)));
            return new TextTable(record.TypeName.FullName, read);
        }
        catch (Exception exception)
            when (exception is IOException or DecoderFallbackException or NotSupportedException or ArgumentException or InvalidOperationException)
        {
            throw new SerializationException($"The file is damaged: {exception.Message}", exception);
        }
    }

    /// <param name="library">The full name of the library that the type belongs to, as the file is to state it.</param>
    public void Write(Stream stream, string library)
    {
        using var writer = new BinaryWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false), leaveOpen: true);
        WriteHeader(writer);

        writer.Write((byte)SerializationRecordType.BinaryLibrary);
        writer.Write(LibraryId);
        writer.Write(library);

        WriteObject(writer);
        WriteLists(writer);
        writer.Write((byte)SerializationRecordType.MessageEnd);
    }

    private static IReadOnlyList<string?>? ReadTexts(ClassRecord record, string member)
    {
        if (!record.HasMember(member)) throw new SerializationException($"The object has no \"{member}\".");
        return record.GetArrayRecord(member) switch
        {
            null => null,
            SZArrayRecord<string> texts => texts.GetArray(),
            _ => throw new SerializationException($"\"{member}\" is no list of texts."),
        };
    }

    private static void WriteHeader(BinaryWriter writer)
    {
        writer.Write((byte)SerializationRecordType.SerializedStreamHeader);
        writer.Write(ObjectId);
        writer.Write(-1);
        writer.Write(1);
        writer.Write(0);
    }

    /// <summary>The object itself: its type, the names and kinds of its members, and where each list follows.</summary>
    private void WriteObject(BinaryWriter writer)
    {
        const byte listOfTexts = 6;

        writer.Write((byte)SerializationRecordType.ClassWithMembersAndTypes);
        writer.Write(ObjectId);
        writer.Write(Type);
        writer.Write(Members.Count);
        foreach ((string name, _) in Members) writer.Write(name);
        foreach (var _ in Members) writer.Write(listOfTexts);
        writer.Write(LibraryId);

        for (int i = 0; i < Members.Count; i++)
        {
            if (Members[i].Texts is null)
            {
                writer.Write((byte)SerializationRecordType.ObjectNull);
                continue;
            }

            writer.Write((byte)SerializationRecordType.MemberReference);
            writer.Write(FirstMemberId + i);
        }
    }

    private void WriteLists(BinaryWriter writer)
    {
        int nextId = FirstMemberId + Members.Count;
        for (int i = 0; i < Members.Count; i++)
        {
            if (Members[i].Texts is not { } texts) continue;
            writer.Write((byte)SerializationRecordType.ArraySingleString);
            writer.Write(FirstMemberId + i);
            writer.Write(texts.Count);
            foreach (string? text in texts)
            {
                writer.Write((byte)(text is null ? SerializationRecordType.ObjectNull : SerializationRecordType.BinaryObjectString));
                if (text is null) continue;
                writer.Write(nextId++);
                writer.Write(text);
            }
        }
    }
}
