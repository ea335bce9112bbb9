namespace Skirmish.Client;

/// <summary>Shows a random cell of a texture sheet. The material's tiling must be 1 divided by the number of cells.</summary>
public sealed class TextureSheetQuad : MeshShape
{
    /// <summary>The number of columns.</summary>
    public int TileX = 1;

    /// <summary>The number of rows.</summary>
    public int TileY = 1;

    protected override void Build()
    {
        var cell = EngineRandom.Default.NextInt(TileX * TileY);
        var corner = new Vector2(cell % TileX, cell / TileX);
        UnitQuad.Write(Mesh, new Vector2[4], corner, corner + Vector2.One);
    }
}
