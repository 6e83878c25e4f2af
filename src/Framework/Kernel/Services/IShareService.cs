namespace Zelvora.Kernel;

/// <summary>Shows others what the player has made.</summary>
public interface IShareService
{
    void Init();

    void ShareWithImage(string shareSubject, string shareBodyText, string appStoreUrl, string shareHeadLine);
}
