using System.Collections;
using Engine;
using Zelvora.Persistence;

namespace Zelvora.Economy;

internal static class EventPictures
{
    /// <summary>Shows what a request brings; without a picture the element stays as it was.</summary>
    public static IEnumerator Show(WebRequest request, TextureImage target)
    {
        yield return request;
        if (RemoteImageService.PictureOf(request) is { } picture) target.Source = picture;
    }
}
