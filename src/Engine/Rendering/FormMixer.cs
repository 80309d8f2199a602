namespace Korvalo.Engine.Rendering;

/// <summary>Mixes the forms of a mesh into one of its own, again only when something has changed.</summary>
internal sealed class FormMixer
{
    private readonly List<float> _percents = [];
    private Mesh? _source;
    private int _sourceVersion;
    private Mesh? _mixed;

    public float Get(int form) => form < _percents.Count ? _percents[form] : 0f;

    public void Set(int form, float percent)
    {
        if (Get(form) == percent) return;
        while (_percents.Count <= form) _percents.Add(0f);
        _percents[form] = percent;
        _source = null;
    }

    /// <summary>The mesh itself where none of its other forms is asked for.</summary>
    public Mesh Mix(Mesh source)
    {
        if (source == _source && source.Version == _sourceVersion) return _mixed ?? source;
        _source = source;
        _sourceVersion = source.Version;
        _mixed?.Destroy();
        _mixed = null;
        for (int i = 0; i < source.Forms.Count; i++)
        {
            if (Get(i) != 0f) (_mixed ??= source.Copy()).Take(source.Forms[i], Get(i) / 100f);
        }

        _mixed?.Apply();
        return _mixed ?? source;
    }
}
