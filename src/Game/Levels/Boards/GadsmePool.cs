using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Online.Adverts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Levels.Boards;

/// <summary>All boards of the game. Stands in levels take them from here and give them back.</summary>
public sealed class GadsmePool : Singleton<GadsmePool>
{
    /// <summary>With so many there is one more to choose from whenever one has had its picture.</summary>
    public const int MAX_NUMBER_OF_GADSME_ADS = 6;

    /// <summary>Above all boards that stand nowhere. It is switched off, so that these do nothing.</summary>
    public SceneObject? poolParent;

    public List<Template?> gadsmeTemplates = [];
    public Template? gadsmeVideoTemplate;

    private readonly List<GadsmeAdData> _gadsmePool = [];
    private readonly List<GadsmeAdData> _gadsmeVideoPool = [];
    private readonly List<GadsmeAdData> _free = [];
    private bool _initialized;

    /// <summary>A board has come back.</summary>
    public event Action? AdFreed;

    private static bool HasPictures => GadsmeHandler.Client is { IsInitialized: true };

    /// <summary>Makes the first boards, once.</summary>
    public void Init()
    {
        if (_initialized) return;
        _initialized = true;
        for (int i = 0; i < gadsmeTemplates.Count; i++) SpawnNewGadsme(i);
        SpawnGadsmeVideo();
    }

    /// <summary>A board that is free, made now if there is none. Nothing while nobody has pictures for it.</summary>
    public GadsmeAdData? GetAd()
    {
        if (!HasPictures) return null;
        Init();
        if (SelectFromPool(_gadsmePool) is { } ad) return ad;
        SpawnNewGadsme(Random.Shared.Next(Math.Max(gadsmeTemplates.Count, 1)));
        return SelectFromPool(_gadsmePool);
    }

    /// <inheritdoc cref="GetAd"/>
    public GadsmeAdData? GetVideoAd()
    {
        if (!HasPictures) return null;
        Init();
        if (SelectFromPool(_gadsmeVideoPool) is { } ad) return ad;
        if (gadsmeVideoTemplate is null) return null;
        Log.Error("Needs to instantiate new video add? this should not happen", this);
        SpawnGadsmeVideo();
        return SelectFromPool(_gadsmeVideoPool);
    }

    public void ReturnToPool(GadsmeAdData data)
    {
        data.IsInUse = false;
        Place(data.Board, poolParent);
        Callbacks.Raise(AdFreed, this);
    }

    /// <summary>How often boards had pictures and how often there were none; for developers.</summary>
    public string CHEAT_GetFillCounts() =>
        $"Gadsme Fill: {_gadsmePool.Sum(static ad => ad.AdFilledEvents)} - Gadsme Fail: {_gadsmePool.Sum(static ad => ad.AdFailedEvents)}"
        + $"\nVideo Gadsme Fill: {_gadsmeVideoPool.Sum(static ad => ad.AdFilledEvents)} - Video Gadsme Fail: {_gadsmeVideoPool.Sum(static ad => ad.AdFailedEvents)}";

    /// <summary>Puts a board in the middle of another place.</summary>
    internal static void Place(SceneObject board, SceneObject? parent)
    {
        parent?.Children.Add(board);
        board.Transform.LocalPosition = Vector3.Zero;
        board.Transform.LocalRotation = Quaternion.Identity;
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance == this) GadsmeHandler.Started += OnStarted;
    }

    protected override void OnDestroyed()
    {
        GadsmeHandler.Started -= OnStarted;
        base.OnDestroyed();
    }

    private void OnStarted()
    {
        Init();
        Callbacks.Raise(AdFreed, this);
    }

    /// <summary>Rather one that is known to have pictures.</summary>
    private GadsmeAdData? SelectFromPool(List<GadsmeAdData> boards)
    {
        bool isAnyFilled = boards.Exists(static ad => ad is { IsInUse: false, IsFilled: true });
        _free.Clear();
        foreach (GadsmeAdData ad in boards)
        {
            if (!ad.IsInUse && ad.IsFilled == isAnyFilled) _free.Add(ad);
        }

        if (_free.Count == 0) return null;
        GadsmeAdData selected = _free[Random.Shared.Next(_free.Count)];
        selected.IsInUse = true;
        return selected;
    }

    private void SpawnNewGadsme(int templateIndex)
    {
        if (gadsmeTemplates.ElementAtOrDefault(templateIndex) is { } template) AddNewAd(template, templateIndex, isVideo: false);
    }

    private void SpawnGadsmeVideo()
    {
        if (gadsmeVideoTemplate is not null) AddNewAd(gadsmeVideoTemplate, 0, isVideo: true);
    }

    private void AddNewAd(Template template, int templateIndex, bool isVideo)
    {
        SceneObject board = template.Instantiate(poolParent ?? Object);
        Place(board, poolParent);
        if (board.GetInChildren<GadsmePlacement>(includeInactive: true) is not { } banner)
        {
            Log.Error($"GadsmePool: no GadsmePlacement found on {board.Name}", this);
            return;
        }

        var data = new GadsmeAdData(board, banner, templateIndex, isVideo);
        banner.ContentLoaded += () => OnAdFilled(data);
        banner.ContentFailed += () => data.AdFailedEvents++;
        (isVideo ? _gadsmeVideoPool : _gadsmePool).Add(data);
    }

    private void OnAdFilled(GadsmeAdData data)
    {
        data.AdFilledEvents++;
        if (!data.IsVideo && _gadsmePool.Count < MAX_NUMBER_OF_GADSME_ADS) SpawnNewGadsme(data.TemplateIndex);
    }

    /// <summary>A board, on a stand or waiting for one.</summary>
    public sealed class GadsmeAdData(SceneObject board, GadsmePlacement banner, int templateIndex, bool isVideo)
    {
        public SceneObject Board { get; } = board;

        public GadsmePlacement Banner { get; } = banner;

        /// <summary>Which of the templates it was made from.</summary>
        public int TemplateIndex { get; } = templateIndex;

        public bool IsVideo { get; } = isVideo;

        /// <summary>It has had a picture at least once.</summary>
        public bool IsFilled => AdFilledEvents > 0;

        public bool IsInUse { get; set; }

        public int AdFilledEvents { get; set; }

        public int AdFailedEvents { get; set; }
    }
}
