using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>
/// Has the pictures of what riders can wear. Each is taken when somebody first asks for it, at most one in a frame, and kept while the game
/// runs.
/// </summary>
public sealed class RunTimeSpriteHandler : Singleton<RunTimeSpriteHandler>
{
    /// <summary>Pixels of a picture each way.</summary>
    public int ScreenshotResolution = 320;

    private readonly Dictionary<string, Texture> _pictures = [];
    private readonly Queue<(SingleItemData Item, AssetLoading<Model>? Loading, Action<Texture> Callback)> _requests = new();
    private ItemStudio? _studio;

    /// <summary>What hangs in the studio. The player may change to another body before its picture is taken.</summary>
    private string? _posed;

    /// <summary>Names a thing as it looks on the player's rider.</summary>
    public static string GetKey(SingleItemData itemData) =>
        itemData.FemalePrefab is null || LocalProfileProvider.IsMale ? itemData.GetSpriteID() : $"{itemData.GetSpriteID()}, hers";

    /// <param name="callback">Gets the picture: within the call if there is one already, some frames later otherwise.</param>
    public void AddScreenshotRequest(SingleItemData itemData, Action<Texture> callback)
    {
        if (_pictures.TryGetValue(GetKey(itemData), out Texture? known)) callback(known);
        else _requests.Enqueue((itemData, itemData.LoadInBackground(LocalProfileProvider.IsMale), callback));
    }

    /// <summary>A picture that was taken before.</summary>
    public Texture? GetSavedTexture(SingleItemData itemData)
    {
        if (!_pictures.TryGetValue(GetKey(itemData), out Texture? known)) D.LogWarning("returning null", this);
        return known;
    }

    /// <summary>By now the rider has the pose that he took in this frame.</summary>
    protected override void OnLateFrame()
    {
        if (_posed is { } name && _requests.Count > 0) Take(name);
        _posed = null;
        if (_requests.TryPeek(out (SingleItemData Item, AssetLoading<Model>? Loading, Action<Texture> Callback) next))
        {
            if (next.Loading is { IsDone: false }) return;
            _studio ??= new ItemStudio(World);
            _studio.IsOpen = true;
            _studio.Show(next.Item, LocalProfileProvider.IsMale);
            _posed = GetKey(next.Item);
        }
        else if (_studio is { IsOpen: true })
        {
            _studio.IsOpen = false;
        }
    }

    protected override void OnDestroyed()
    {
        foreach (Texture picture in _pictures.Values) picture.Destroy();
        base.OnDestroyed();
    }

    /// <summary>Others may have asked for the same thing meanwhile.</summary>
    private void Take(string name)
    {
        Action<Texture> callback = _requests.Dequeue().Callback;
        if (!_pictures.TryGetValue(name, out Texture? picture)) _pictures[name] = picture = _studio!.Photograph(name, ScreenshotResolution);
        Callbacks.Raise(callback, picture, this);
    }
}
