namespace Skirmish.Screens;

public static partial class UIUtil
{
    /// <summary>Updates a claim button depending on whether there is an award to claim.</summary>
    public static void RefreshGetButton(Button? btn, Label? txt, bool bGet)
    {
        if (!UISystem.HasInstance || !btn)
            return;

        var (system, index) = (UISystem.Instance, bGet ? 1 : 0);
        foreach (var gray in btn.SceneNode.GetAllBelow<ButtonTextGray>(inactive: true))
            gray.Enabled = false;
        if (btn.SceneNode.Get<Image>() is { } image)
            image.Sprite = system.GetFunBtnSprites[index];
        if (!txt)
            return;
        txt.Color = btn.Interactable ? system.GetFunTxtColors[index] : system.GetFunTxtGray;
        UIUtility.SetOutlineColor(txt, btn.Interactable ? system.GetFunTxtOutColors[index] : system.GetFunTxtOutGray);
    }
}
