/*
 * Wraps a built-in resource as a task whose whole work happens inside Start. A loader made from a
 * resource holds its result from the beginning, one made from a path gets it in Start, and one
 * from Empty never has any. Callers hear of the end through Done, and of a found resource through
 * ResultSet.
 */
using Engine;
using Zelvora.Kernel;

namespace Zelvora.Scenes;

public partial class EngineAssetManager
{
    /// <summary>Ends inside each start. It may be started again, and then reports again to everybody who ever asked.</summary>
    public class ResourceLoader<T> : ITask<T> where T : class
    {
        /// <summary>
        /// Empty when the resource was given directly or is known to be missing; Start then skips
        /// the lookup and its warning.
        /// </summary>
        private readonly string _asset = "";
        private T? _resource;

        public ResourceLoader(T resource) : this(resource, NameOf(resource)) { }

        /// <param name="asset">A path; looked up at each start.</param>
        public ResourceLoader(string asset) => _asset = asset;

        private ResourceLoader(T? resource, string name)
        {
            _resource = resource;
            Name = $"ResourceLoader:{name}";
            StartTime = Time.Now;
        }

        public event Action<TaskEnding>? Done;

        public event Action<T?>? ResultSet;

        /// <summary>
        /// Stays empty for a loader made from a path until someone sets it.
        /// </summary>
        public virtual string Name { get; set; } = "";

        public virtual T? Result => _resource;

        public virtual TaskState State { get; private set; }

        public virtual double StartTime { get; private set; }

        public virtual float Progress => 1;

        /// <summary>For a path that holds nothing: ends as any other, without a result.</summary>
        public static ResourceLoader<T> Empty(string path) => new(null, path);

        /// <summary>
        /// The timeout is ignored, since the work is over before this returns.
        /// </summary>
        public virtual ITask Start(Action<TaskEnding>? resultHandler = null, float timeout = -1)
        {
            State = TaskState.Started;
            if (resultHandler is not null) Done += resultHandler;
            // Replaces the earlier result even when nothing is found this time, so Result can go
            // back to null on a later start.
            if (_asset.Length > 0 && (_resource = Find<T>(_asset)) is null) Warn<T>($"resource {_asset} not found in project!", _asset);
            StartTime = Time.Now;
            // Raised before State changes, so a handler that reads State still sees Started. The
            // ending is Done even without a resource; handlers must check Result for null.
            Guard.Raise(Done, TaskEnding.Done);
            if (_resource is not null) Guard.Raise(ResultSet, _resource);
            State = TaskState.Done;
            return this;
        }

        public ITask Start(float timeout) => Start(null, timeout);

        public virtual void Cancel() =>
            CoreLogger.LogWarning(LoggerModules.SceneManager, $"resource loader {Name} received Cancel, which is not supported!");

        /// <summary>
        /// Stops nothing: the handler is merely added to Done and hears of the next Start.
        /// </summary>
        public virtual void Cancel(Action<TaskEnding> resultHandler)
        {
            Done += resultHandler;
            Cancel();
        }

        public virtual TaskEnding Handle() => TaskEnding.Done;

        private static string NameOf(T resource) => resource switch
        {
            Resource named => named.Name,
            SceneObject template => template.Name,
            _ => resource.GetType().Name,
        };
    }
}
