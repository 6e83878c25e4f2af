using System.Collections;
using Engine;

namespace Zelvora.Economy;

internal static class EventPictures
{
    /// <summary>Shows what a request brings; without a picture the element stays as it was.</summary>
    public static IEnumerator Show(WebRequest request, TextureImage target)
    {
        yield return request;
        if (request.Error is not null || request.Bytes.Length == 0) yield break;
        Texture picture;
        try
        {
            picture = PictureFile.Open(request.Bytes);
        }
        catch (Exception e)
        {
            Log.Warning($"The picture of an event can't be read: {e.Message}");
            yield break;
        }
        target.Source = picture;
    }
}
