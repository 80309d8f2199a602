/*
 * Turns JSON into stored values that fit a wanted type. TryRead and TryReadRecord are the ways in;
 * the readers behind them throw at a mistake, and Try logs it and gives null. Records, lists and
 * dictionaries read their parts through TryRead again, so a bad part is dropped alone and the rest
 * is kept. Read chooses the reader by a row of tests whose order matters. Paths to objects are
 * only noted here and looked up later, when the tree is known.
 */
using System.Globalization;
using Korvalo.Engine.Content.Formats;
using Korvalo.Engine.Content.Plans;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Reading;

/// <summary>Reads the values of one content file. Mistakes are logged with their line, and what is wrong is left out.</summary>
internal sealed class ValueReader(AssetStore assets, string file)
{
    /// <summary>
    /// Json.NET keeps the line of a token as an annotation, so a copy made with this has none.
    /// </summary>
    private static readonly JsonCloneSettings WithoutLines = new() { CopyAnnotations = false };

    public ContentTypes Types => assets.Types;

    public void Report(JToken at, string message) => Log.Error(message, Place(at));

    public ContentPlace Place(JToken at) => ContentPlace.Of(file, at);

    /// <summary>The value, or none if it is not what the type wants.</summary>
    public StoredValue? TryRead(JToken json, Type type) => Try(json, () => Read(json, type));

    public RecordValue? TryReadRecord(JToken json, StoredType type) => Try(json, () => ReadRecord(json, type));

    /// <summary>
    /// A ContentException brings the token at fault, so the log can point deep into a value. A
    /// FormatException knows none, so the start of the value is given. Other exceptions pass
    /// through.
    /// </summary>
    private T? Try<T>(JToken json, Func<T> read)
        where T : class
    {
        try
        {
            return read();
        }
        catch (ContentException exception)
        {
            Report(exception.Token, exception.Message);
        }
        catch (FormatException exception)
        {
            Report(json, exception.Message);
        }

        return null;
    }

    /// <summary>
    /// Members that the file leaves out are not in the result, so they keep what the object has
    /// already. Only a value that is no object in { } fails the record as a whole.
    /// </summary>
    private RecordValue ReadRecord(JToken json, StoredType type)
    {
        if (json is not JObject members) throw new ContentException(json, $"The members of a {type.Type.Name} in {{ }} are wanted.");

        var values = new List<(StoredMember, StoredValue)>();
        foreach (JProperty property in members.Properties())
        {
            StoredMember? member = type.Find(property.Name);
            if (member is null)
                Report(property, $"{type.Type.Name} has no \"{property.Name}\".{Spelling.Suggest(property.Name, type.MemberNames)}");
            else if (TryRead(property.Value, member.Type) is { } value)
                values.Add((member, value));
        }

        return new RecordValue(type, values);
    }

    private StoredValue Read(JToken json, Type type)
    {
        Type plain = Nullable.GetUnderlyingType(type) ?? type;
        // The types differ only if a nullable was unwrapped. So null is taken for "int?" and for
        // classes, while for a plain int it goes on to the tests below.
        if (json.Type == JTokenType.Null && (plain != type || !type.IsValueType)) return new ConstantValue(null);
        // Formats come before the general rules, so a type with its own format is never read as an
        // enum or a record. A shared format is read once, and its one result serves all objects.
        if (Types.FindFormat(plain) is { } format) return format.IsShared ? new ConstantValue(format.ReadAny(json)) : Check(format, json);
        if (plain.IsEnum) return new ConstantValue(ReadEnum(json, plain));
        if (plain.IsPrimitive || plain == typeof(string)) return new ConstantValue(ReadSimple(json, plain));
        if (assets.FindLoader(plain) is { } loader) return ReadAsset(json, plain, loader);
        if (IsGeneric(plain, typeof(AssetLink<>))) return ReadLink(json, plain);
        // This must stand before ReadNested, which would take a component for a record to be
        // filled in.
        if (IsPartOfScene(plain, json)) return new ReferenceValue(ReadText(json, "The path of an object"), plain, Place(json));
        if (plain.IsArray || IsGeneric(plain, typeof(List<>))) return ReadList(json, plain);
        return IsGeneric(plain, typeof(Dictionary<,>)) ? ReadDictionary(json, plain) : ReadNested(json, plain);
    }

    /// <summary>Finds mistakes now rather than with the first object that is made.</summary>
    private static FormattedValue Check(ContentFormat format, JToken json)
    {
        // The result is dropped; the call is made for its exceptions, which Try logs.
        format.ReadAny(json);

        // A part of a file knows the whole of it, with the line of each word, and would keep it alive.
        return new FormattedValue(format, json.DeepClone(WithoutLines));
    }

    private static object ReadEnum(JToken json, Type type)
    {
        // A number is taken even if the enum has no name for it. Names must match in case, and
        // TryParse joins several, as in "A, B".
        if (json.Type == JTokenType.Integer) return Enum.ToObject(type, (long)json);
        if (json.Type == JTokenType.String && Enum.TryParse(type, (string?)json, out object? value)) return value;
        string[] names = Enum.GetNames(type);
        string suggestion = Spelling.Suggest(json.ToString(), names);
        throw new ContentException(json, $"{json} is no {type.Name}.{suggestion} There are {string.Join(", ", names)}.");
    }

    private static object ReadSimple(JToken json, Type type)
    {
        // Whole numbers fit float and double, but 1.5 is refused for an int, since ChangeType
        // would round it to 2.
        bool fits = json.Type switch
        {
            JTokenType.Boolean => type == typeof(bool),
            JTokenType.String => type == typeof(string) || type == typeof(char),
            JTokenType.Integer => type != typeof(string) && type != typeof(bool),
            JTokenType.Float => type == typeof(float) || type == typeof(double),
            _ => false,
        };

        try
        {
            // A type that fits can still fail by its value: 300 is too much for a byte, and "ab"
            // is no single char.
            if (fits) return Convert.ChangeType(((JValue)json).Value!, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is OverflowException or FormatException or InvalidCastException)
        {
            // The message below says what fits.
        }

        throw new ContentException(json, $"{Describe(type)} is wanted, not {json.ToString(Newtonsoft.Json.Formatting.None)}.");
    }

    private static string ReadText(JToken json, string meaning) =>
        json.Type == JTokenType.String ? (string)json! : throw new ContentException(json, $"{meaning} is wanted.");

    /// <summary>
    /// Only the ending of the path is checked here, not whether the asset exists.
    /// </summary>
    private AssetValue ReadAsset(JToken json, Type type, AssetLoader loader) =>
        new(new AssetReference(type, ReadPath(json, type, loader)), Place(json));

    private ConstantValue ReadLink(JToken json, Type link)
    {
        Type type = link.GetGenericArguments()[0];
        string path = ReadPath(json, type, assets.FindLoader(type) ?? throw new ContentException(json, $"No loader makes a {type.Name}."));
        // A link loads nothing, so a missing file is looked for now.
        if (!assets.Has(path)) throw new ContentException(json, $"There is no \"{path}\" in the content.");
        return new ConstantValue(Activator.CreateInstance(link, assets, path));
    }

    private static string ReadPath(JToken json, Type type, AssetLoader loader)
    {
        string path = ReadText(json, $"The path of a {type.Name}");
        // The loader judges only what stands before "#", but the whole path is kept: "a/b.json#c"
        // is tested as "a/b.json".
        if (loader.Reads(path.Split('#')[0])) return path;
        throw new ContentException(json, $"\"{path}\" is no {type.Name}: those end in {string.Join(", ", loader.Endings)}.");
    }

    private ListValue ReadList(JToken json, Type type)
    {
        Type elementType = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        if (json is not JArray items) throw new ContentException(json, $"A list of {elementType.Name} in [ ] is wanted.");
        // Bad items are dropped and the later ones move up: three items with a bad second give a
        // list of two.
        return new ListValue(type, elementType, [.. items.Select(item => TryRead(item, elementType)).OfType<StoredValue>()]);
    }

    private DictionaryValue ReadDictionary(JToken json, Type type)
    {
        Type[] types = type.GetGenericArguments();
        if (json is not JObject entries)
            throw new ContentException(json, $"Entries of {types[1].Name} by {types[0].Name} in {{ }} are wanted.");

        var read = new List<(object, StoredValue)>();
        foreach (JProperty entry in entries.Properties())
        {
            // A bad value costs only its entry. A bad key throws out of this method, so the whole
            // dictionary is left out.
            if (TryRead(entry.Value, types[1]) is { } value) read.Add((ReadKey(entry, types[0]), value));
        }

        return new DictionaryValue(type, read);
    }

    private static object ReadKey(JProperty entry, Type type)
    {
        if (type.IsEnum && Enum.TryParse(type, entry.Name, out object? named)) return named;
        if (type == typeof(string)) return entry.Name;
        // Only a sign and digits are allowed: "-5" is a key, but "1,000" and " 5" are not.
        bool isNumber = int.TryParse(entry.Name, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int number);
        if (type == typeof(int) && isNumber) return number;
        throw new ContentException(entry, $"\"{entry.Name}\" is no {type.Name}.");
    }

    /// <summary>A record within another. Where several types fit, its own stands around it: { "Sphere": { "radius": 2 } }.</summary>
    private RecordValue ReadNested(JToken json, Type type)
    {
        // Names of members begin small in files, so a single name with a capital can only be a
        // type. { "radius": 2 } is thus read as the wanted type itself, and { "Sphere": { ... } }
        // as a Sphere, if that fits the wanted type.
        if (json is JObject { Count: 1 } wrapper && wrapper.Properties().First() is { Name.Length: > 0 } only && char.IsUpper(only.Name[0]))
        {
            Type named = Types.Find(only.Name, type) ?? throw new ContentException(only, Types.Explain(only.Name, type));
            return ReadRecord(only.Value, StoredType.Of(named));
        }

        var stored = StoredType.Of(type);
        if (stored.CanBeMade) return ReadRecord(json, stored);
        // Interfaces count as abstract too, so they also get this hint.
        if (type.IsAbstract) throw new ContentException(json, $"Which {type.Name}? Write {{ \"TYPE\": {{ ... }} }}.");
        throw new ContentException(json, $"A {type.Name} can't stand in a file.");
    }

    /// <summary>
    /// An interface can be met by a component or by a plain record. A text is taken as the path of
    /// an object, and anything else goes on to the later tests.
    /// </summary>
    private static bool IsPartOfScene(Type type, JToken json) =>
        type == typeof(SceneObject) || type == typeof(Transform) || type.IsAssignableTo(typeof(Component))
            || (type.IsInterface && json.Type == JTokenType.String);

    private static bool IsGeneric(Type type, Type definition) => type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    private static string Describe(Type type)
    {
        if (type == typeof(string)) return "A text";
        if (type == typeof(bool)) return "true or false";
        return type == typeof(float) || type == typeof(double) ? "A number" : $"A whole number ({type.Name})";
    }
}
