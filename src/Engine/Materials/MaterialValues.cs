/*
 * Stores values by name in two dictionaries, one for vectors and one for textures. Floats and
 * colors are packed into vectors, so setting a float replaces a color of the same name. Changes
 * raise Version, so a reader can compare it with an earlier number to notice them.
 */
using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>Named numbers, colors and textures of a <see cref="Material"/>, or the overrides of a renderer.</summary>
public sealed class MaterialValues
{
    private readonly Dictionary<string, Vector4> _numbers = [];
    private readonly Dictionary<string, Texture?> _textures = [];

    /// <summary>Incremented with each change.</summary>
    internal int Version { get; private set; }

    public bool Has(string name) => _numbers.ContainsKey(name) || _textures.ContainsKey(name);

    public float GetFloat(string name) => GetVector(name).X;

    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));

    public Color GetColor(string name)
    {
        var v = GetVector(name);
        return new(v.X, v.Y, v.Z, v.W);
    }

    public void SetColor(string name, Color value) => SetVector(name, new(value.r, value.g, value.b, value.a));

    /// <summary>
    /// A missing name gives zeros, so a caller that needs another default must check Has first.
    /// </summary>
    public Vector4 GetVector(string name) => _numbers.GetValueOrDefault(name);

    public void SetVector(string name, Vector4 value)
    {
        // One lookup finds or adds the slot. A new slot starts at zero, so without the exists
        // check, a first value of zero would not raise Version.
        ref var stored = ref CollectionsMarshal.GetValueRefOrAddDefault(_numbers, name, out var exists);
        if (exists && stored == value)
            return;
        stored = value;
        Version++;
    }

    public Texture? GetTexture(string name) => _textures.GetValueOrDefault(name);

    public void SetTexture(string name, Texture? value)
    {
        // Null is stored as well, and Has then returns true.
        _textures[name] = value;
        Version++;
    }

    public void Clear()
    {
        _numbers.Clear();
        _textures.Clear();
        Version++;
    }

    /// <summary>Copies all values from another set.</summary>
    public void Add(MaterialValues other)
    {
        foreach (var (name, value) in other._numbers)
            SetVector(name, value);
        foreach (var (name, value) in other._textures)
            SetTexture(name, value);
    }
}
