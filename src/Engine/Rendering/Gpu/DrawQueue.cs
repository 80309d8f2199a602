using System.Numerics;
using Silk.NET.OpenGL;

namespace Korvalo.Engine.Rendering.Gpu;

/// <summary>
/// Draws the items of a list in a good order: solid ones nearest first and grouped, so that copies of a mesh go in one call, bent ones as well;
/// see-through ones farthest first.
/// </summary>
internal sealed unsafe class DrawQueue : IDisposable
{
    private const ulong SeeThrough = 1UL << 63;

    /// <summary>That a call has room for.</summary>
    private const int MostBones = 64;

    private readonly GraphicsDevice _device;
    private readonly GL _gl;
    private readonly MeshStore _meshes;
    private readonly uint _placesBuffer;
    private readonly Vector4[] _bones = new Vector4[MostBones * 3];

    private DrawList _list = new();
    private int _firstSeeThrough;
    private ulong[] _keys = new ulong[256];
    private int[] _order = new int[256];
    private MeshCopy[] _places = new MeshCopy[256];

    public DrawQueue(GraphicsDevice device, MeshStore meshes)
    {
        _device = device;
        _gl = device.Gl;
        _meshes = meshes;
        _placesBuffer = _gl.GenBuffer();
    }

    /// <summary>Draw calls since it was last set back.</summary>
    public int Calls { get; set; }

    /// <summary>Triangles since it was last set back.</summary>
    public int Triangles { get; set; }

    /// <summary>Takes up what there is to draw until the next call.</summary>
    public void Fill(DrawList list, Vector3 eye)
    {
        _list = list;
        _firstSeeThrough = 0;
        ReadOnlySpan<DrawItem> items = list.Span;
        if (items.Length == 0) return;
        Sort(items, eye);
        SendPlaces(items);
        while (_firstSeeThrough < items.Length && (_keys[_firstSeeThrough] & SeeThrough) == 0) _firstSeeThrough++;
    }

    /// <param name="features">What all shaders are to do, beyond what each material asks for.</param>
    /// <param name="invertFaces">Shows the insides of all things.</param>
    public void DrawSolid(ShaderFeatures features, bool invertFaces) => Draw(0, _firstSeeThrough, features, invertFaces);

    /// <inheritdoc cref="DrawSolid"/>
    public void DrawSeeThrough(ShaderFeatures features, bool invertFaces) =>
        Draw(_firstSeeThrough, _list.Items.Count, features, invertFaces);

    public void Dispose() => _gl.DeleteBuffer(_placesBuffer);

    private void Draw(int first, int end, ShaderFeatures features, bool invertFaces)
    {
        ReadOnlySpan<DrawItem> items = _list.Span;
        while (first < end)
        {
            ref readonly DrawItem item = ref items[_order[first]];
            int next = first + 1;
            int most = item.Bones is { } bones ? Math.Max(1, MostBones / Math.Max(1, bones.Length)) : int.MaxValue;
            while (next < end && next - first < most && IsSameCall(item, items[_order[next]])) next++;
            DrawCall(item, first, next - first, features, invertFaces);
            first = next;
        }

        _gl.BindVertexArray(0);
    }

    private static bool IsSameCall(in DrawItem a, in DrawItem b) =>
        a.Mesh == b.Mesh && a.Material == b.Material && a.SubMesh == b.SubMesh && a.Bones?.Length == b.Bones?.Length
        && a.CopyCount + b.CopyCount == 0 && a.Source.Properties == b.Source.Properties
        && a.Source.ReceivesShadows == b.Source.ReceivesShadows && IsMirrored(a.ToWorld) == IsMirrored(b.ToWorld);

    private static bool IsMirrored(in Matrix4x4 m) => Vector3.Dot(Vector3.Cross(m.X.AsVector3(), m.Y.AsVector3()), m.Z.AsVector3()) < 0f;

    /// <summary>
    /// Solid things: a rough distance first, so that what is near hides what is far before it is drawn, then material and mesh.
    /// See-through things: their order, then the distance.
    /// </summary>
    private static ulong KeyOf(in DrawItem item, Vector3 eye)
    {
        float far = Vector3.DistanceSquared(Vector3.Transform(item.Mesh.Bounds.Centre, item.ToWorld), eye);
        if (item.Material.Blending > Blending.Cutout)
        {
            uint nearness = ~BitConverter.SingleToUInt32Bits(float.IsFinite(far) ? far : 0f);
            int order = Math.Clamp(item.Material.Order + item.Source.SortingOrder, -16384, 16383) + 16384;
            return SeeThrough | ((ulong)order << 32) | nearness;
        }

        ulong ring = far < 30f * 30f ? 0UL : far < 90f * 90f ? 1UL : 2UL;
        ulong material = (ulong)(item.Material.Id & 0xFFFFFF) << 36;
        ulong mesh = (ulong)(item.Mesh.Id & 0xFFFFFFF) << 8;
        return (ring << 60) | material | mesh | (uint)(item.SubMesh & 0xFF);
    }

    private void Sort(ReadOnlySpan<DrawItem> items, Vector3 eye)
    {
        if (_keys.Length < items.Length)
        {
            int size = items.Length + items.Length / 2;
            _keys = new ulong[size];
            _order = new int[size];
        }

        for (int i = 0; i < items.Length; i++)
        {
            _keys[i] = KeyOf(items[i], eye);
            _order[i] = i;
        }

        Array.Sort(_keys, _order, 0, items.Length);
    }

    private void SendPlaces(ReadOnlySpan<DrawItem> items)
    {
        int count = items.Length + _list.Copies.Length;
        if (_places.Length < count) _places = new MeshCopy[count + count / 2];
        for (int i = 0; i < items.Length; i++) _places[i] = new MeshCopy(InstancePlace.Of(items[_order[i]].ToWorld), Vector4.One);
        _list.Copies.CopyTo(_places.AsSpan(items.Length));
        _gl.BindBuffer(BufferTargetARB.ArrayBuffer, _placesBuffer);
        fixed (MeshCopy* places = _places)
        {
            _gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * MeshCopy.Size), places, BufferUsageARB.StreamDraw);
        }
    }

    private void DrawCall(in DrawItem item, int first, int count, ShaderFeatures features, bool invertFaces)
    {
        if (item.CopyCount > 0) (first, count) = (_list.Items.Count + item.FirstCopy, item.CopyCount);
        Material material = item.Material;
        if (item.Bones is not null) features |= ShaderFeatures.Skinned;
        features |= material.Blending switch
        {
            Blending.Cutout => ShaderFeatures.Cutout,
            Blending.Transparent => ShaderFeatures.Transparent,
            Blending.Additive => ShaderFeatures.Additive,
            _ => ShaderFeatures.None,
        };
        if (!item.Source.ReceivesShadows) features &= ~(ShaderFeatures.Shadows | ShaderFeatures.SoftShadows);

        // Solid things all throw the same kind of shadow.
        bool isPlainDepth = (features & ShaderFeatures.DepthOnly) != 0 && material.Blending == Blending.Opaque;
        ShaderProgram program = _device.Shaders.Get(isPlainDepth ? "standard" : material.Shader, features);
        program.Use();
        program.Bind(material, item.Source.Properties, _device.Textures);
        if (item.Bones is not null) SendBones(program, first, count);

        SetBlending(material.Blending);
        SetFaces(material.IsTwoSided, IsMirrored(item.ToWorld) != invertFaces);
        GpuMesh mesh = _meshes.Get(item.Mesh);
        mesh.Bind(item.Mesh);
        mesh.Draw(item.SubMesh, _placesBuffer, first, count);
        Calls++;
        Triangles += mesh.CountTriangles(item.SubMesh) * count;
    }

    /// <summary>The bones of copies that go in one call lie one after the other.</summary>
    private void SendBones(ShaderProgram program, int first, int count)
    {
        ReadOnlySpan<DrawItem> items = _list.Span;
        int used = 0, bonesOfOne = items[_order[first]].Bones!.Length;
        for (int i = first; i < first + count; i++)
        {
            foreach (ref readonly Matrix4x4 bone in items[_order[i]].Bones.AsSpan())
            {
                if (used == _bones.Length) break;
                InstancePlace place = InstancePlace.Of(bone);
                _bones[used++] = place.X;
                _bones[used++] = place.Y;
                _bones[used++] = place.Z;
            }
        }

        program.Set("bones", _bones.AsSpan(0, used));
        program.Set("bonesOfOne", bonesOfOne);
    }

    private void SetBlending(Blending blending)
    {
        if (blending <= Blending.Cutout)
        {
            _gl.Disable(EnableCap.Blend);
            _gl.DepthMask(true);
            return;
        }

        _gl.Enable(EnableCap.Blend);
        _gl.DepthMask(false);

        // What is stored are the screen's colours, where bright light needs less to grow: this comes close to a sum of light.
        if (blending == Blending.Additive)
            _gl.BlendFuncSeparate(BlendingFactor.One, BlendingFactor.OneMinusSrcColor, BlendingFactor.Zero, BlendingFactor.One);
        else
            _gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
    }

    private void SetFaces(bool isTwoSided, bool isMirrored)
    {
        if (isTwoSided) _gl.Disable(EnableCap.CullFace);
        else _gl.Enable(EnableCap.CullFace);
        _gl.FrontFace(isMirrored ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }
}
