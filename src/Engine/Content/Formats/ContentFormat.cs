using Newtonsoft.Json.Linq;

namespace Korvalo.Engine.Content.Formats;

/// <summary>How values of one type stand in content files. Derive from <see cref="ContentFormat{T}"/>.</summary>
public abstract class ContentFormat
{
    private protected ContentFormat()
    {
    }

    public abstract Type Type { get; }

    /// <summary>False for things that change: then every object gets its own.</summary>
    public virtual bool IsShared => true;

    internal abstract object ReadAny(JToken json);

    internal abstract JToken WriteAny(object value);
}

/// <summary>How values of one type stand in content files, where its members alone would not read well. Found by itself.</summary>
public abstract class ContentFormat<T> : ContentFormat
    where T : notnull
{
    public sealed override Type Type => typeof(T);

    /// <summary>Reads a value or throws a <see cref="FormatException"/> that says what is wanted.</summary>
    public abstract T Read(JToken json);

    public abstract JToken Write(T value);

    internal sealed override object ReadAny(JToken json) => Read(json);

    internal sealed override JToken WriteAny(object value) => Write((T)value);
}
