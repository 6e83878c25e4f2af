namespace Zelvora.Contexts;

/// <summary>A modal's view that wants its handle's data; called just before the modal opens.</summary>
public interface IModalDataReceiver<in T>
{
    void SetData(T data);
}
