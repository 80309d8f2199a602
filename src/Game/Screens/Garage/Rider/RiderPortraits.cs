using Korvalo.Engine.Content;
using Korvalo.Engine.Models;
using Korvalo.Engine.Rendering;
using Korvalo.Game.Data.Items;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Garage.Rider;

/// <summary>Has the portraits of riders in what they wear. Each is taken when somebody first asks for it, at most one in a frame.</summary>
public sealed class RiderPortraits : Singleton<RiderPortraits>
{
    /// <summary>Pixels of a portrait each way.</summary>
    private const int Size = 256;

    /// <summary>More than any screen shows. Older ones go, and are taken again for whoever still looks.</summary>
    private const int Most = 64;

    /// <summary>By what can be seen of the rider; nothing while it is still to be taken.</summary>
    private readonly Dictionary<(int Head, int Torso, bool IsMale), Texture?> _portraits = [];

    private readonly Queue<((int Head, int Torso, bool IsMale) Looks, AssetLoading<Model>?[] Clothes)> _requests = [];
    private readonly Queue<(int Head, int Torso, bool IsMale)> _taken = [];
    private PortraitStudio? _studio;
    private bool _isPosed;

    /// <summary>Nothing while it is still to be taken: whoever asks again in each frame sees it as soon as it is there.</summary>
    public Texture? Find((int Head, int Torso, bool IsMale) looks)
    {
        if (_portraits.TryGetValue(looks, out Texture? known) || ItemDataManager.Instance is not { } items) return known;
        _portraits[looks] = null;
        _requests.Enqueue((looks, [Load(looks.Head, ItemEquipmentSlot.Head), Load(looks.Torso, ItemEquipmentSlot.Torso)]));
        return null;

        AssetLoading<Model>? Load(int id, ItemEquipmentSlot slot) => items.GetItemDataWithIdForSlot(id, slot).LoadInBackground(looks.IsMale);
    }

    /// <summary>By now the rider has the pose that he took in this frame.</summary>
    protected override void OnLateFrame()
    {
        if (_isPosed) Take(_requests.Dequeue().Looks);
        _isPosed = false;
        if (_requests.TryPeek(out var next))
        {
            if (Array.Exists(next.Clothes, static loading => loading is { IsDone: false })) return;
            _studio ??= new PortraitStudio(World);
            _studio.IsOpen = _isPosed = true;
            _studio.Show(next.Looks.Head, next.Looks.Torso, next.Looks.IsMale);
        }
        else if (_studio is { IsOpen: true })
        {
            _studio.IsOpen = false;
        }
    }

    protected override void OnDestroyed()
    {
        foreach (Texture? portrait in _portraits.Values) portrait?.Destroy();
        base.OnDestroyed();
    }

    private void Take((int Head, int Torso, bool IsMale) looks)
    {
        _portraits[looks] = _studio!.Photograph("portrait", Size);
        _taken.Enqueue(looks);
        if (_taken.Count <= Most) return;
        _portraits.Remove(_taken.Dequeue(), out Texture? oldest);
        oldest?.Destroy();
    }
}
