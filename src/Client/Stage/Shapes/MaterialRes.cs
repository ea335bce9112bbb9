namespace Skirmish.Client;

/// <summary>The settings of a material, for serialization.</summary>
public class MaterialRes
{
    public string Shader = "";
    public Texture? Tex;

    /// <summary>The path of the texture.</summary>
    public string TexRes = "";
    public MaterialFloatProperty[] Floats = [];
    public MaterialVector4Property[] Vecs = [];
}

public class MaterialPropertyBase
{
    public string Name = "";
}

public class MaterialFloatProperty : MaterialPropertyBase
{
    public float Value;
}

public class MaterialVector4Property : MaterialPropertyBase
{
    public Vector4 Value;
}
