// Who has been bringing the blanket.
place last-stage
music music/last-stage-map
enter オストレル -3.5
enter アヴレル -1.6
enter ニムサ -2.6
enter 幕引き 2.5
幕引き「本日は、これにて。――つづきは、またあした。」
mark アヴレル ！
アヴレル start「その声！　いつも、幕が下りるときの……」
prop story/blanket
アヴレル worry「じゃあ、あの毛布も。客席を拭いてたのも。」
幕引き「先代から、言いつかっております。／あの子が眠ったら、幕を引くこと。冷やさぬこと。」
prop off
幕引き「あの方を朝までお連れするのは、『つづき』だけ。／七十年、それで、うまくいってまいりました。」
ニムサ cross「終わらないお話で、ずっと釣っておくの？／それ、返す気のない借金と同じよ。」
strike 幕引き
sound snip
幕引き attack「結構。踏み倒しましょう、永遠に。／結末へ行くとおっしゃるなら、その糸、切らせていただく。」
exit 幕引き
オストレル worry「……困りました。あの人は、悪くありません。」
