namespace Skirmish.Client;

/// <summary>Sets the size of a frame from an attribute of the entity when the buff starts.</summary>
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
