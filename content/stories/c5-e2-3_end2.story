// The last act.
title 終幕
place last-stage
light night
enter オストレル -3.5 still
enter アヴレル -1.7 still
enter ニムサ -2.7 still
enter 幕引き 4
enter 老人 1.85 asleep
（幕のすきまが、白い。）
オストレル point「いまです。幕引きさん、綱を、逆に。」
ニムサ start「……オストレルが、間に合った。」
幕引き「逆……。そうでした。／幕というものは、開けるときにも、引くのでした。」
strike 幕引き
sound curtain
light dawn
music story_bgm/morning
pose アヴレル start
pose オストレル smile
prop story/last-page#blank
wait 3
（朝日が、最後の頁を、うしろから照らす。／針の穴のひとつひとつに、光がとおる。）
prop story/last-page#lit
sound learn
wait 3
mark 老人 …
老人 wake「……ん。ああ、いかん。また眠ってしまった。／最後の幕は……終わって、しまったかね。」
アヴレル smile「ううん。いまから。台詞は、ひとつだけ。」
pose ニムサ smile
pose アヴレル wave
三人「おはよう。」
wait 1.6
母「おはよう。ほらね、ちゃんと朝が来た。」
prop off
pose アヴレル smile
close 老人
老人 weep「……なんだ。知っているよ、この台詞なら。／毎朝、聞いていた。カーテンを開けて、母が。」
老人「わたしは千回も、最後まで観ていたんだねえ。」
wide
ニムサ smile「一番のお客さま、ご観劇、終了。どんぐり一個、たしかに。／……おつりが出るわ。一生かけて、返してあげる。」
幕引き「では、つづきは……もう、ないのですな。」
アヴレル cheer「あるよ！　この結末、毎朝やるんだもん！」
confetti
sound battle-win
pose 老人 clap
wait 1
pose アヴレル bow
pose ニムサ bow
pose オストレル bow
（拍手は、ひとりぶん。／紙灯り座はじまって以来の、大喝采だった。）
title 紙灯りの迷宮／つづきは、またあした
