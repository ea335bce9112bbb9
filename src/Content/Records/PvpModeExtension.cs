namespace Skirmish.Content;

public static class PvpModeExtension
{
    extension(Msg.PVPMODE mode)
    {
        /// <summary>Friends among themselves: everybody sits where he likes, and nothing can be won or lost.</summary>
        public bool IsCustom => mode is Msg.PVPMODE.Custom or Msg.PVPMODE.MobaCustom;
    }
}
