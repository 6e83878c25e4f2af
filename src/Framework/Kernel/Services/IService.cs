namespace Zelvora.Kernel;

/// <summary>A provider of services: objects that implement service interfaces, and must be prepared before they are handed out.</summary>
public interface IService
{
    /// <summary>The provider may be handed out when this task ends with Done.</summary>
    ITask GetInitializer(IServiceResolver resolver);
}
