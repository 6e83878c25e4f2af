/*
 * Opens a test suite in a modal view next to the debug panel. The injector creates the suite, then
 * LoadModal instantiates the template, hands it the suite and opens it. The last modal is
 * remembered, so that a new suite closes the one before.
 */
using Engine;
using Zelvora.Contexts;
using Zelvora.Economy;
using Zelvora.Kernel;
using Zelvora.Platform;

namespace Zelvora.Debugging;

/// <summary>Each suite lies with the services that it checks.</summary>
public sealed partial class DebugPanel
{
    private const string SuiteTemplate = "Debug/TestSuites/DebugTestSuite";

    private AppModalView? _shownSuite;

    public void OnTestRequests() => LoadModalWithTestSuite<RequestsTestSuite>(SuiteTemplate);

    public void OnTestEvents() => LoadModalWithTestSuite<EventsTestSuite>(SuiteTemplate);

    public void OnTestEnergy() => LoadModalWithTestSuite<EnergyTestSuite>(SuiteTemplate);

    public void OnTestTeams() => LoadModalWithTestSuite<TeamsTestSuite>(SuiteTemplate);

    public void OnTestPublishing() => LoadModalWithTestSuite<PublishingTestSuite>(SuiteTemplate);

    public void OnTestSocial() => LoadModalWithTestSuite<SocialTestSuite>(SuiteTemplate);

    public void OnTestStore() => LoadModalWithTestSuite<StoreTestSuite>(SuiteTemplate);

    public void LoadModalWithTestSuite<T>(string path) where T : TestSuite => LoadModal(path, (TestSuite)injector.Create(typeof(T)));

    /// <summary>Shows a suite beside the panel, past the manager of the game's modals.</summary>
    private void LoadModal(string path, TestSuite suite)
    {
        if (Resources.Load<SceneObject>(path) is not { } template) return;
        var view = SceneObject.Instantiate(template, Object.Parent);
        // The suite is handed over before Open, so the view has its data when it appears.
        view.GetComponentOrInterface<IModalDataReceiver<TestSuite>>()?.SetData(suite);
        // The field isn't cleared when a modal closes, so it may refer to a destroyed one.
        if (Alive(_shownSuite)) _shownSuite.Close();
        if (view.Get<AppModalView>() is not { } modal) return;
        _shownSuite = modal;
        // Destroyed only when closing has completed, not when it begins.
        modal.CloseCompleteEvent += () => SceneObject.Destroy(view);
        modal.Open();
    }
}
