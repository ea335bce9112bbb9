namespace Skirmish.Client;

/// <summary>A frame as large as an attribute of the entity is when the buff begins.</summary>
public sealed class BemNineSliceQuadSize : BuffEffectModifier
{
    public NineSlicedQuad Quad;
    public AttrType BindAttr = AttrType.Scale;
    public float Mul = 1;
    public float Add;

    protected override void OnInitialize()
    {
        Quad.SizeCenter = new(FixedMath.FixToFloat(Buff.Owner!.Attr.GetAttrValue(BindAttr)) * Mul + Add);
        Quad.Rebuild();
    }
}
