/*
 * Compares the installed groups with the label list and goes on to the Init scene only when none
 * is missing any more. Step starts a single coroutine, which runs the asking, the installing and
 * the news of a failure one after the other and waits for each. They hand their results back
 * through _agreed, _fault and _advice, as a coroutine returns no value. A refusal or a fault ends
 * in Quit instead of the scene change.
 */
using System.Collections;
using System.Globalization;
using Fernway.Frame;
using static Fernway.Script.LocaleTextNames;

namespace Fernway.Roads;

/// <summary>Looks whether all groups of assets are installed, and installs those that are missing when the player agrees.</summary>
public sealed class DLScene : BaseScene
{
    const float WAIT_TIME = 1, FadeTime = 0.1f;

    bool _begun, _agreed;
    string? _fault;
    /// <summary>
    /// The text that explains _fault to the player. It is set after a good install too, so it
    /// counts only while _fault is not null.
    /// </summary>
    int _advice;

    public override eUserSceneKind SelfKind => eUserSceneKind.DownLoad;

    static AssetGroups Groups => Engine.Current.Assets.Groups;

    protected override void Step()
    {
        if (IsNowSceneChange() || _begun)
            return;
        _begun = true;
        Run(CheckNeedDownLoad_Async());
    }

    IEnumerator CheckNeedDownLoad_Async()
    {
        // Clearing comes before the search, so that what it removes is found missing and installed
        // in the same run.
        if (Groups.BytesUsed >= AA_SizeList.TOTAL_LIMIT_SIZE)
            Groups.Clear();
        // A label without a group is missing too, and DownLoad_Async turns it into a fault.
        // ToArray fixes the list now: evaluated later, it would shrink with each installed group,
        // and the indices and the rate would no longer fit.
        var missing = AA_SizeList.LABEL_LIST.Where(label => Groups.Find(label) is not { } group || !Groups.IsInstalled(group)).ToArray();
        if (missing.Length > 0)
        {
            yield return Run(Util.DelayMethodTime(WAIT_TIME, false, () => { }));
            yield return Run(AskToInstall(missing));
            if (!_agreed)
            {
                Engine.Current.Device.Quit();
                yield break;
            }
            yield return Run(DownLoad_Async(missing));
            if (_fault != null)
            {
                Engine.Current.Device.Log(_fault);
                yield return Run(TellFailure(missing));
                Engine.Current.Device.Quit(exitCode: 1);
                yield break;
            }
        }
        LoadingManager.Instance.InitAction(isGaugeShow: false, isAfterHideCancel: true);
        LoadingManager.Instance.SetAction(ChangeNextScene, loadCount: 1);
        LoadingManager.Instance.LoadStart();
    }

    /// <summary>A refusal is confirmed in a second window, since the game cannot be played without its files.</summary>
    IEnumerator AskToInstall(string[] missing)
    {
        var install = new Question(Object, "Install", LOAD_DL_CHECK_YES_BTN_ID, LOAD_DL_CHECK_NO_BTN_ID)
        {
            Text = WithSize(LOAD_DL_CHECK_TEXT_ID, missing) + "\n" + GetLocaleText(LOAD_DL_WIFI_RECOMMEND_ID),
        };
        var quit = new Question(Object, "Quit", TITLE_APP_QUIT_YES_ID, TITLE_APP_QUIT_NO_ID, startsOnNo: true)
        {
            Text = GetLocaleText(TITLE_APP_QUIT_TEXT_ID),
        };
        yield return Run(install.Show());
        // A no leads from one window to the other, so only a yes ends the loop: on install it
        // agrees, on quit it leaves _agreed false and the caller quits.
        for (var asked = install; ;)
        {
            var answer = asked.Ask();
            if (answer == true)
            {
                _agreed = asked == install;
                yield return Run(asked.Hide());
                yield break;
            }
            if (answer == false)
            {
                asked.Close();
                asked = asked == install ? quit : install;
                asked.Open();
            }
            yield return null;
        }
    }

    IEnumerator DownLoad_Async(string[] missing)
    {
        var panel = new InstallPanel(Object);
        yield return Run(Util.Fade(panel.Group, 1, FadeTime));
        for (var i = 0; i < missing.Length && _fault == null; i++)
        {
            if (Groups.Find(missing[i]) is not { } group)
            {
                (_fault, _advice) = ($"The game's files have no group {missing[i]}.", LOAD_DL_FAILED_DAMAGED_ID);
                break;
            }
            var install = Groups.Install(group);
            while (!install.Done)
            {
                // Groups weigh the same whatever their size: halfway through the second of four
                // gives (1 + 0.5) / 4 = 0.375.
                panel.Rate = (i + install.Fraction) / missing.Length;
                yield return null;
            }
            (_fault, _advice) = (install.Fault, install.SourceIsDamaged ? LOAD_DL_FAILED_DAMAGED_ID : LOAD_DL_FAILED_SPACE_ID);
            if (_fault == null)
                panel.Rate = (i + 1f) / missing.Length;
        }
        // Reached after a fault too, so the panel has faded before the failure window comes.
        yield return Run(Util.Fade(panel.Group, 0, FadeTime));
    }

    IEnumerator TellFailure(string[] missing)
    {
        var failure = new Question(Object, "Failure", LOAD_DL_FAILED_BTN_ID)
        {
            Text = GetLocaleText(LOAD_DL_FAILED_TEXT_ID) + "\n\n" + WithSize(_advice, missing),
        };
        yield return Run(failure.Show());
        while (failure.Ask() == null)
            yield return null;
        yield return Run(failure.Hide());
    }

    /// <summary>
    /// The size is that of the whole list, even when a part of it was installed before a fault. It
    /// has one decimal after a point in every language: 1,572,864 bytes become 1.5.
    /// </summary>
    static string WithSize(int text, string[] missing) =>
        GetLocaleText(text).Replace("【サイズ】", AA_SizeList.Megabytes(missing).ToString("0.0", CultureInfo.InvariantCulture));

    static IEnumerator<float> ChangeNextScene()
    {
        UserSceneManager.Instance.ChangeSceneAsync(eUserSceneKind.Init);
        LoadingManager.Instance.AddProgress();
        yield break;
    }
}
